import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

const LIGHT = ['#FFFFFF', '#E0E0E0'];

/** Dark text on the lightest labels, where white could not be read. */
export const labelTextColor = (bgColor: string): string =>
  LIGHT.includes(bgColor.toUpperCase()) ? AppTheme.primaryTextColor : AppColors.white;

/** A grey border for white labels, which would have no visible edge on a white form. */
export const labelBorderColor = (bgColor: string): string =>
  bgColor.toUpperCase() === LIGHT[0] ? AppColors.lightGray : bgColor;
