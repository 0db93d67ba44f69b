import { AppStrings } from '@/resources/AppStrings';
import type { SvgDrawing } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';

export interface Slide {
  title: string;
  text: string;
  /** Absent on the last slide, which shows the picture `ON_BOARDING5`. */
  svg?: SvgDrawing;
}

export const onBoardingSlides: Slide[] = [
  { title: AppStrings.on_boarding_1_title, text: AppStrings.on_boarding_1_text, svg: SvgIcons.onBoarding1Logo },
  { title: AppStrings.on_boarding_2_title, text: AppStrings.on_boarding_2_text, svg: SvgIcons.onBoarding2Logo },
  { title: AppStrings.on_boarding_3_title, text: AppStrings.on_boarding_3_text, svg: SvgIcons.onBoarding3Logo },
  { title: AppStrings.on_boarding_4_title, text: AppStrings.on_boarding_4_text, svg: SvgIcons.onBoarding4Logo },
  { title: AppStrings.on_boarding_5_title, text: AppStrings.on_boarding_5_text },
];
