import { type ReactNode, use, useCallback, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { focusedInput } from '@/platform/keyboard';
import { KeyboardTop } from '@/ui/sheets/AboveKeyboard';
import { keyboardScrollViewContainer } from '@/ui/theme/commonStyles';
import { hasInvalidField, ShowInForm } from './invalidFields';

/** Space kept visible below the field being edited: enough for the submit button, which follows the last field. */
const BELOW_FIELD = 110;
/** Space kept visible below the button, because an error may appear above it and push it down. */
const BELOW_BUTTON = 24;
/** Space kept above a field with an error, because the message bar may cover the top of the form. */
const ABOVE_REFUSED = 60;

interface FormScrollViewProps {
  /** Positions of the children that stay at the top while the rest scrolls. */
  pinned?: number[];
  /** Always visible, below the fields and above the keyboard. */
  footer?: ReactNode;
  /** The submit button. It follows the fields, and is scrolled into view as soon as the user starts typing. */
  button?: ReactNode;
  children: ReactNode;
}

type Measured = Pick<View, 'measureInWindow'>;

/**
 * The scroll view of a form. Above the keyboard it shows the field being edited and what follows it. If the form is
 * refused, it scrolls to the field with the error. A tap outside the fields closes the keyboard.
 */
export const FormScrollView = ({ pinned, footer, button, children }: FormScrollViewProps) => {
  const layer = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  const submit = useRef<View>(null);
  const seen = useRef({ top: 0, height: 0 });
  const isTyping = use(KeyboardTop) < Infinity;
  const isShown = use(ScreenShown);

  /** Reports the top and bottom of a view, measured from the top of the visible area. */
  const locate = (view: Measured | null, tell: (top: number, bottom: number) => void) =>
    view?.measureInWindow((_x, top, _width, height) =>
      layer.current?.measureInWindow((_layerX, layerTop) => tell(top - layerTop, top - layerTop + height)),
    );
  const scrollBy = (points: number) => scroll.current?.scrollTo({ y: Math.max(0, seen.current.top + points) });

  const showField = () => {
    // This may also run for a covered form, but then the focused field belongs to another screen.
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
    // The first layout counts as well, because the form may have opened with the keyboard still up.
    const hasGrown = seen.current.height > 0 && layout.height >= seen.current.height;
    seen.current.height = layout.height;
    if (!hasGrown) showField();
  };

  /**
   * Content that appears above the button while the user types, as when they correct a wrong password, pushes it behind
   * the keyboard.
   */
  const onContentSizeChange = () => {
    if (button && isTyping && !hasInvalidField()) showField();
  };

  return (
    <ShowInForm value={showRefused}>
      <View onFocus={isTyping ? showField : undefined} ref={layer} style={styles.layer}>
        <ScrollView
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={onContentSizeChange}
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
  // Lines as wide as a tablet are hard to read.
  content: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 480, paddingBottom: 20 },
  // The space above the button must not block taps on what is below the last field.
  submit: { pointerEvents: 'box-none' },
});
