import { type ReactNode, use, useCallback, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { ScreenShown } from '@/navigation/screenShown';
import { focusedInput } from '@/platform/keyboard';
import { platformFeatures } from '@/platform/platformFeatures';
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

/**
 * The scroll view of a form. It keeps the field being edited visible above the keyboard. If the form cannot be sent, it
 * scrolls to the first field with an error. A tap outside the fields closes the keyboard.
 */
export const FormScrollView = ({ pinned, footer, button, children }: FormScrollViewProps) => {
  const scroll = useRef<ScrollView>(null);
  const submit = useRef<View>(null);
  const height = useRef(0);
  const isTyping = use(KeyboardTop) < Infinity;
  const isShown = use(ScreenShown);

  // Phones and browsers scroll to the tapped field as well, and report that too late. So all positions are measured.
  const showField = () => {
    const form = scroll.current?.getNativeScrollRef();
    const input = focusedInput();
    // The focused field may belong to another screen that covers this form, or to a sheet that was opened from it. On
    // phones, `contains` is also true for the fields of such a sheet.
    if (!form || !input || !isShown() || !form.contains(input)) return;
    const { top, bottom } = form.getBoundingClientRect();
    const field = input.getBoundingClientRect();
    const end = submit.current
      ? submit.current.getBoundingClientRect().bottom + BELOW_BUTTON
      : field.bottom + BELOW_FIELD;
    const move = Math.min(field.top - top, end - bottom);
    if (move > 0) scroll.current?.scrollTo({ y: form.scrollTop + move, animated: platformFeatures.smoothFormScroll });
  };
  /** Waits for an iPhone's browser, which scrolls to the field right after this event and may hide the button. */
  const onFocus = () => void setTimeout(showField);
  const showRefused = useCallback((view: View) => {
    const form = scroll.current?.getNativeScrollRef();
    if (!form) return;
    const { top, bottom } = form.getBoundingClientRect();
    const field = view.getBoundingClientRect();
    const move = field.top - top - ABOVE_REFUSED;
    if (move < 0 || field.bottom > bottom)
      scroll.current?.scrollTo({ y: Math.max(0, form.scrollTop + move), animated: platformFeatures.smoothFormScroll });
  }, []);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Shows the field when the visible area shrinks, as the keyboard opens. Also at the first layout, because the
    // keyboard may still be open from the previous screen.
    const hasGrown = height.current > 0 && layout.height >= height.current;
    height.current = layout.height;
    if (!hasGrown) showField();
  };

  /** Scrolls again if new content above the button pushes it behind the keyboard while the user types. */
  const onContentSizeChange = () => {
    if (button && isTyping && !hasInvalidField()) showField();
  };

  return (
    <ShowInForm value={showRefused}>
      <View onFocus={isTyping ? onFocus : undefined} style={styles.layer}>
        <ScrollView
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={onContentSizeChange}
          onLayout={onLayout}
          ref={scroll}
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
