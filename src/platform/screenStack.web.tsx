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
 * A covered screen keeps its state, but is hidden from the focus, from screen readers and from the layout. A new screen
 * gets the focus itself. When a covered screen comes back, the focus returns to where it was.
 */
export const StackCard = ({ titleId, isCovered, children }: StackCardProps) => {
  const card = useRef<View>(null);
  useLayoutEffect(() => {
    // In a browser, the ref of a view holds its DOM element.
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
  // No focus ring: a new screen has the focus only until the user moves on to a button or field.
  card: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
  covered: { display: 'none' },
});
