import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export const StackFrame = ({ children }: { children: ReactNode }) => children;

interface StackCardProps {
  id: string;
  isCovered: boolean;
  children: ReactNode;
}

/** A covered screen keeps its state but takes no part in the page: no focus, no screen reader, no layout. */
export const StackCard = ({ isCovered, children }: StackCardProps) => (
  <View aria-hidden={isCovered} style={[styles.card, isCovered && styles.covered]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { flex: 1 },
  covered: { display: 'none' },
});
