import type { ReactNode } from 'react';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';

interface SectionTouchableProps {
  /** Absent when the section can't be opened. */
  onPress?: () => void;
  children: ReactNode;
}

/** Wraps a section of a voucher, so that a tap on it opens the section's editor. */
export const SectionTouchable = ({ onPress, children }: SectionTouchableProps) =>
  onPress ? (
    <Touchable
      accessibilityRole="button"
      activeOpacity={1}
      onPress={onPress}
      style={({ pressed }) => pressed && { backgroundColor: AppColors.onPressColor }}
    >
      {children}
    </Touchable>
  ) : (
    children
  );
