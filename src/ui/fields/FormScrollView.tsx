import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { keyboardScrollViewContainer } from '@/ui/theme/commonStyles';

interface FormScrollViewProps {
  children: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
}

/** Holds a form: makes room for the keyboard, and a tap beside the fields puts it away. */
export const FormScrollView = ({ children, contentStyle }: FormScrollViewProps) => (
  <KeyboardAvoidingView behavior="padding" style={styles.fill}>
    <ScrollView
      contentContainerStyle={[styles.content, contentStyle]}
      keyboardShouldPersistTaps="handled"
      style={keyboardScrollViewContainer}
    >
      {children}
    </ScrollView>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingBottom: 20 },
});
