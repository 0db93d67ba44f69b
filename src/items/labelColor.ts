import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

const LIGHT = ['#FFFFFF', '#E0E0E0'];

/** White letters cannot be read on the lightest labels. */
export const labelTextColor = (bgColor: string): string =>
  LIGHT.includes(bgColor.toUpperCase()) ? AppTheme.primaryTextColor : AppColors.white;

/** A white label would have no edge on a white form. */
export const labelBorderColor = (bgColor: string): string =>
  bgColor.toUpperCase() === LIGHT[0] ? AppColors.lightGray : bgColor;
