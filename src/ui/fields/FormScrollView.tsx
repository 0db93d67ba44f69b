import { type ReactNode, use, useCallback, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { focusedInput } from '@/platform/keyboard';
import { KeyboardTop } from '@/ui/sheets/AboveKeyboard';
import { keyboardScrollViewContainer } from '@/ui/theme/commonStyles';
import { ShowInForm } from './refusedFields';

/** As much as a button and its distance take: under the last field stands the one that sends the form. */
const BELOW_FIELD = 110;
/** An error may come up above the button. */
const BELOW_BUTTON = 24;
/** The message that tells of a refused form may lie over its upper edge. */
const ABOVE_REFUSED = 60;

interface FormScrollViewProps {
  /** Which of the children stay at the top while what follows them scrolls by. */
  pinned?: number[];
  /** Stays in sight below the fields, above the keyboard. */
  footer?: ReactNode;
  /** Sends the form. It stands below the fields, and in sight as soon as one types. */
  button?: ReactNode;
  children: ReactNode;
}

type Measured = Pick<View, 'measureInWindow'>;

/**
 * Holds a form. It shows the field that one types in with what follows it, above the keyboard, and the one for which the
 * form has been refused. A tap beside the fields puts the keyboard away.
 */
export const FormScrollView = ({ pinned, footer, button, children }: FormScrollViewProps) => {
  const layer = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  const submit = useRef<View>(null);
  const seen = useRef({ top: 0, height: 0 });
  const isTyping = use(KeyboardTop) < Infinity;
  const isShown = use(ScreenShown);

  /** Tells where the edges of a view are, from the upper edge of what is in sight. */
  const locate = (view: Measured | null, tell: (top: number, bottom: number) => void) =>
    view?.measureInWindow((_x, top, _width, height) =>
      layer.current?.measureInWindow((_layerX, layerTop) => tell(top - layerTop, top - layerTop + height)),
    );
  const scrollBy = (points: number) => scroll.current?.scrollTo({ y: Math.max(0, seen.current.top + points) });

  const showField = () => {
    // A covered form hears the keyboard, too: the field is that of another screen.
    if (!isShown()) return;
    locate(focusedInput(), (top, bottom) => {
      const showDownTo = (end: number) => {
        const move = Math.min(top, end - seen.current.height);
        if (move > 0) scrollBy(move);
      };
      if (button) locate(submit.current, (_top, end) => showDownTo(end + BELOW_BUTTON));
      else showDownTo(bottom + BELOW_FIELD);
    });
  };
  const showRefused = useCallback(
    (field: View) =>
      locate(field, (top, bottom) => {
        if (top < ABOVE_REFUSED || bottom > seen.current.height) scrollBy(top - ABOVE_REFUSED);
      }),
    [],
  );
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // At first it may have opened with the keyboard still up.
    const hasGrown = seen.current.height > 0 && layout.height >= seen.current.height;
    seen.current.height = layout.height;
    if (!hasGrown) showField();
  };

  return (
    <ShowInForm value={showRefused}>
      <View onFocus={isTyping ? showField : undefined} ref={layer} style={styles.layer}>
        <ScrollView
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          onLayout={onLayout}
          onScroll={({ nativeEvent }) => {
            seen.current.top = nativeEvent.contentOffset.y;
          }}
          ref={scroll}
          scrollEventThrottle={100}
          stickyHeaderIndices={pinned}
          style={keyboardScrollViewContainer}
        >
          {children}
          {button && (
            <View ref={submit} style={styles.submit}>
              {button}
            </View>
          )}
        </ScrollView>
        {footer}
      </View>
    </ShowInForm>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1 },
  // Lines as long as a tablet is wide are hard to read.
  content: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 480, paddingBottom: 20 },
  // The room above the button belongs to whatever stands under the last field.
  submit: { pointerEvents: 'box-none' },
});
