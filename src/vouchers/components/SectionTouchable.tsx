import type { ReactNode } from 'react';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';

interface SectionTouchableProps {
  /** Without it the row takes no taps. */
  onPress?: () => void;
  children: ReactNode;
}

/** Opens the editor of a voucher's section on a tap. */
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
