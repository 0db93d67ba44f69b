import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { showFocusedInput } from '@/platform/keyboard';
import { AppColors } from '@/resources/AppColors';
import { useKeyboard } from '@/ui/sheets/useKeyboard';

/** Holds a list with fields in its rows, which ends where the keyboard begins. */
export const FormListView = ({ children }: { children: ReactNode }) => {
  const layer = useRef<View>(null);
  const { covered } = useKeyboard(layer);
  useEffect(() => {
    if (covered > 0) showFocusedInput();
  }, [covered]);
  return (
    <View ref={layer} style={[styles.layer, { paddingBottom: covered }]}>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1, backgroundColor: AppColors.white },
});
