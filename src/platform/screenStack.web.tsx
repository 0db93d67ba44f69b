import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

export const StackFrame = ({ children }: { children: ReactNode }) => children;

interface StackCardProps {
  id: string;
  titleId: string;
  isCovered: boolean;
  children: ReactNode;
}

let usesFingers = false;
window.addEventListener('pointerdown', ({ pointerType }) => (usesFingers = pointerType === 'touch'), true);
window.addEventListener('keydown', ({ key }) => (usesFingers &&= key !== 'Tab'), true);

/** The focus in a field brings up a phone's keyboard, which nobody has asked for. */
const canReturnTo = (place?: HTMLElement) => place?.offsetParent && !(usesFingers && place.matches('input, textarea'));

/**
 * A covered screen keeps its state but takes no part in the page: no focus, no screen reader, no layout. The focus
 * begins at the top of a screen that opens, and goes back to where it was in one that comes up again.
 */
export const StackCard = ({ titleId, isCovered, children }: StackCardProps) => {
  const card = useRef<View>(null);
  const lastFocus = useRef<HTMLElement>(undefined);

  useLayoutEffect(() => {
    // In a browser a view is its element.
    const element = card.current as unknown as HTMLElement | null;
    // A field of the new screen may have asked for the focus already.
    if (isCovered || !element || element.contains(document.activeElement)) return;
    const place = canReturnTo(lastFocus.current) ? lastFocus.current : element;
    place?.focus({ preventScroll: true });
  }, [isCovered]);

  return (
    <View
      aria-hidden={isCovered}
      aria-labelledby={titleId}
      onFocus={({ target }) => {
        lastFocus.current = target as unknown as HTMLElement;
      }}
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
