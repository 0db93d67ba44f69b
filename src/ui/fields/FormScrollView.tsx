import { type ReactNode, use, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { focusedInput } from '@/platform/keyboard';
import { KeyboardTop } from '@/ui/sheets/AboveKeyboard';
import { keyboardScrollViewContainer } from '@/ui/theme/commonStyles';

/** As much as a button and its distance take: under the last field stands the one that sends the form. */
const BELOW_FIELD = 110;

interface FormScrollViewProps {
  /** Which of the children stay at the top while what follows them scrolls by. */
  pinned?: number[];
  /** Stays in sight below the fields, above the keyboard. */
  footer?: ReactNode;
  children: ReactNode;
}

/**
 * Holds a form. It shows the field that one types in with what follows it, above the keyboard. A tap beside the fields puts the keyboard away.
 */
export const FormScrollView = ({ pinned, footer, children }: FormScrollViewProps) => {
  const layer = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  const seen = useRef({ top: 0, height: 0 });
  const isTyping = use(KeyboardTop) < Infinity;

  const showField = () => {
    focusedInput()?.measureInWindow((_x, fieldTop, _width, fieldHeight) =>
      layer.current?.measureInWindow((_layerX, layerTop) => {
        const above = fieldTop - layerTop;
        const move = Math.min(above, above + fieldHeight + BELOW_FIELD - seen.current.height);
        if (move > 0) scroll.current?.scrollTo({ y: seen.current.top + move });
      }),
    );
  };
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // At first it may have opened with the keyboard still up.
    const hasGrown = seen.current.height > 0 && layout.height >= seen.current.height;
    seen.current.height = layout.height;
    if (!hasGrown) showField();
  };

  return (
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
      </ScrollView>
      {footer}
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1 },
  // Lines as long as a tablet is wide are hard to read.
  content: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 480, paddingBottom: 20 },
});
