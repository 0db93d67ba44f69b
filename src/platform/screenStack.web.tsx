import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { focusLayer } from './screenFocus.web';

export const StackFrame = ({ children }: { children: ReactNode }) => children;

interface StackCardProps {
  id: string;
  titleId: string;
  isCovered: boolean;
  children: ReactNode;
}

/**
 * A covered screen keeps its state but takes no part in the page: no focus, no screen reader, no layout. The focus
 * begins at the top of a screen that opens, and goes back to where it was in one that comes up again.
 */
export const StackCard = ({ titleId, isCovered, children }: StackCardProps) => {
  const card = useRef<View>(null);
  useLayoutEffect(() => {
    // In a browser a view is its element.
    if (!isCovered && card.current) focusLayer(card.current as unknown as HTMLElement);
  }, [isCovered]);

  return (
    <View
      aria-hidden={isCovered}
      aria-labelledby={titleId}
      ref={card}
      role="main"
      style={[styles.card, isCovered && styles.covered]}
      tabIndex={-1}
    >
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  // It holds the focus only to pass it on.
  card: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
  covered: { display: 'none' },
});
