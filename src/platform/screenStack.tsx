import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';

/** A stack of screens that the system animates. The children are `StackCard`s. */
export const StackFrame = ({ children }: { children: ReactNode }) => (
  <ScreenStack style={styles.frame}>{children}</ScreenStack>
);

interface StackCardProps {
  id: string;
  /** The id of the element with the screen's title. */
  titleId: string;
  isCovered: boolean;
  children: ReactNode;
}

export const StackCard = ({ id, children }: StackCardProps) => (
  <ScreenStackItem
    activityState={2}
    gestureEnabled={false}
    headerConfig={{ hidden: true }}
    screenId={id}
    style={StyleSheet.absoluteFill}
  >
    {children}
  </ScreenStackItem>
);

const styles = StyleSheet.create({ frame: { flex: 1 } });
