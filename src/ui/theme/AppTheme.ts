import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';

/** Colours, fonts and sizes, named by their role. */
export const AppTheme = {
  primaryAppColor: AppColors.themeColor,
  lightPrimaryAppColor: '#83afa9',
  appAccentColor: AppColors.lightGreen,
  appRegularFont: AppFonts.ROBOTO_REGULAR,
  appBoldFont: AppFonts.ROBOTO_BOLD,
  appMediumFont: AppFonts.ROBOTO_MEDIUM,
  smallTextSize: 10,
  mediumTextSize: 12,
  largeTextSize: 14,
  extraLargeTextSize: 16,
  tabTitleTextSize: 13,
  /** Distance between a row's content and either side of the screen. */
  edge: 12,
  /** The padding keeps the slanted last letter from being cut off. */
  italic: { fontStyle: 'italic', paddingRight: 3 },
  toggleSwitchColor: '#27AE60',
  primaryTextColor: '#4F4F4F',
  floatingLabelColor: '#828282',
  reportIconColor: '#828282',
  greyIconColor: '#828282',
  textFieldLogoColor: '#828282',
  lightSecondaryTextColor: AppColors.lightGray,
  darkSecondaryTextColor: AppColors.darkBlueColor,
  sectionHeaderColor: '#F6F6F6',
  sectionHeaderTxtColor: '#333333',
  errorTextColor: '#EB5757',
  unSelectedTabColor: '#828282',
  selectedTabColor: '#075E54',
  successTextColor: AppColors.successGreen,
  errorImageColor: AppColors.errorRed,
  primaryButtonColor: AppColors.themeColor,
  secondaryButtonColor: AppColors.lightGreen,
  footerColor: '#FAFAFA',
  textButtonColor: AppColors.blueGlossy,
  linkColor: AppColors.blueGlossy,
  primaryHeaderColor: '#F4F5F7',
  chipColor: '#E0E0E0',
  paragraphColor: '#828282',
  headingsColor: '#4F4F4F',
  creditColor: AppColors.amountGreen,
  debitColor: AppColors.amountPink,
  dividerComponent: {
    borderBottomWidth: 1,
    borderBottomColor: '#F2F2F2',
  },
  bottomSheet: {
    headerTitle: '#333333',
    headerTextSize: 16,
  },
  topBarTitle: {
    color: AppColors.white,
    fontFamily: AppFonts.ROBOTO_MEDIUM,
    fontSize: 18,
  },
  tags: {
    red: '#EB5757',
    grey: '#828282',
    green: '#219653',
    blue: '#2F80ED',
    darkGreen: '#075E54',
    purple: '#9B51E0',
  },
  messageBarTextMessageStyle: {
    fontSize: 14,
    fontFamily: AppFonts.ROBOTO_REGULAR,
    color: AppColors.white,
    backgroundColor: AppColors.black,
  },
  messageBarBackgroundStyle: {
    backgroundColor: AppColors.black,
    messageColor: AppColors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  messageBarErrorBackgroundStyle: {
    backgroundColor: '#EB5757',
    strokeColor: '#FF0000',
    titleColor: '#ffffff',
    messageColor: '#ffffff',
  },
  refreshControlColor: AppColors.themeColor,
} as const;

/**
 * A `maxFontSizeMultiplier` for places with little space, such as three amounts in a row. If the phone's text size made
 * an amount wrap, users would misread it.
 */
export const DENSE_TEXT = 1.1;
