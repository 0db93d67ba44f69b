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
  /** Indices of the children that stay at the top while the rest scrolls. */
  pinned?: number[];
  /** Always visible, below the fields and above the keyboard. */
  footer?: ReactNode;
  /** The submit button. It follows the fields, and is scrolled into view as soon as the user starts typing. */
  button?: ReactNode;
  children: ReactNode;
}

type Measured = Pick<View, 'measureInWindow'>;

/**
 * The scroll view of a form. It keeps the field being edited visible above the keyboard. If the form cannot be sent, it
 * scrolls to the first field with an error. A tap outside the fields closes the keyboard.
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
    // If another screen covers this form, the focused field belongs to that screen.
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
    // Shows the field when the visible area shrinks, as the keyboard opens. Also at the first layout, because the
    // keyboard may still be open from the previous screen.
    const hasGrown = seen.current.height > 0 && layout.height >= seen.current.height;
    seen.current.height = layout.height;
    if (!hasGrown) showField();
  };

  /** Scrolls again if new content above the button pushes it behind the keyboard while the user types. */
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
          // Reports every step, because `showField` needs the exact position. With pauses, Android would not report the end
          // of a form that stops there suddenly, and browsers would report it late.
          scrollEventThrottle={1}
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
  // Limits the width on tablets, where longer lines would be hard to read.
  content: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 480, paddingBottom: 20 },
  // Taps on the empty space above the button reach whatever is below the last field.
  submit: { pointerEvents: 'box-none' },
});
