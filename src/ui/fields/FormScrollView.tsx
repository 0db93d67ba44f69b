import { type ReactNode, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { focusedInput } from '@/platform/keyboard';
import { useKeyboard } from '@/ui/sheets/useKeyboard';
import { keyboardScrollViewContainer } from '@/ui/theme/commonStyles';

/** As much as a button and its distance take: under the last field stands the one that sends the form. */
const BELOW_FIELD = 110;

/**
 * Holds a form. It ends where the keyboard begins, wherever the screen's header lets it start, and shows the field that
 * one types in with what follows it. A tap beside the fields puts the keyboard away.
 */
export const FormScrollView = ({ children }: { children: ReactNode }) => {
  const layer = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  const form = useRef<View>(null);
  const seen = useRef({ top: 0, height: 0 });
  const { covered } = useKeyboard(layer);

  const showField = () => {
    if (!form.current) return;
    focusedInput()?.measureLayout(form.current, (_x, fieldTop, _width, fieldHeight) => {
      const top = Math.min(fieldTop, fieldTop + fieldHeight + BELOW_FIELD - seen.current.height);
      if (top > seen.current.top) scroll.current?.scrollTo({ y: top });
    });
  };
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // At first it may have opened with the keyboard still up.
    const hasGrown = seen.current.height > 0 && layout.height >= seen.current.height;
    seen.current.height = layout.height;
    if (!hasGrown) showField();
  };

  return (
    <View ref={layer} style={[styles.layer, { paddingBottom: covered }]}>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onLayout={onLayout}
        onScroll={({ nativeEvent }) => {
          seen.current.top = nativeEvent.contentOffset.y;
        }}
        ref={scroll}
        scrollEventThrottle={100}
        style={keyboardScrollViewContainer}
      >
        <View onFocus={covered > 0 ? showField : undefined} ref={form} style={styles.form}>
          {children}
        </View>
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1 },
  content: { flexGrow: 1, paddingBottom: 20 },
  // Lines as long as a tablet is wide are hard to read.
  form: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 480 },
});
