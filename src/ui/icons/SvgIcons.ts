import { EmptyDrawing, fixedDrawing, reportDrawing, scalableDrawing, tintedDrawing } from './drawing';
import { EmptyList } from './illustrations/EmptyList';
import { OnBoarding1Logo } from './illustrations/OnBoarding1Logo';
import { OnBoarding2Logo } from './illustrations/OnBoarding2Logo';
import { OnBoarding3Logo } from './illustrations/OnBoarding3Logo';
import { OnBoarding4Logo } from './illustrations/OnBoarding4Logo';
import { PasswordLogo } from './illustrations/PasswordLogo';
import { ShopClose } from './illustrations/ShopClose';
import { ShopOpen } from './illustrations/ShopOpen';
import { SignInLogo } from './illustrations/SignInLogo';
import { WhiteBackArrow } from './WhiteBackArrow';

/** The app's vector icons and illustrations. Render them with `SvgIcon`. */
export const SvgIcons = {
  BankBlack: tintedDrawing(
    20,
    19,
    `M10 0L20 5V7.5H0V5ZM8.5 4.4a1.5 1.5 0 1 0 3 0a1.5 1.5 0 1 0-3 0ZM2 9H5V15H2ZM8.5 9H11.5V15H8.5Z
    M15 9H18V15H15Z
    M.5 16.5H19.5a.5 .5 0 0 1 .5 .5V18.5a.5 .5 0 0 1-.5 .5H.5a.5 .5 0 0 1-.5-.5V17a.5 .5 0 0 1 .5-.5Z`,
  ),
  EmptyList,
  Cross: fixedDrawing(
    10,
    10,
    '#828282',
    'M1.2 0L5 3.8L8.8 0L10 1.2L6.2 5L10 8.8L8.8 10L5 6.2L1.2 10L0 8.8L3.8 5L0 1.2Z',
  ),
  GreyRightArrowSvg: fixedDrawing(
    7,
    10,
    '#828282',
    `M1.77 .33L5.87 4.43A.8 .8 0 0 1 5.87 5.57L1.77 9.67A.8 .8 0 0 1 .63 8.53L4.17 5L.63 1.47
    A.8 .8 0 0 1 1.77 .33Z`,
  ),
  Refresh: tintedDrawing(
    24,
    24,
    `M17.65 6.35A8 8 0 1 0 19.73 14H17.65A6 6 0 1 1 12 6C13.66 6 15.14 6.69 16.22 7.78L13 11H20V4Z`,
  ),
  WhiteBackArrow,
  BazrioIcon: tintedDrawing(
    20,
    20,
    'M3 0H17L20 6V6.5a2.5 2.5 0 0 1-5 0a2.5 2.5 0 0 1-5 0a2.5 2.5 0 0 1-5 0a2.5 2.5 0 0 1-5 0V6Z',
    'M2 11H4V16H9V18H3a1 1 0 0 1-1-1Z',
    'M10.5 10.5L20 14L16.2 15.7L19 18.5L17.5 20L14.7 17.2L13.5 20Z',
  ),
  BazrioIconWhite: EmptyDrawing,
  InviteEarn: tintedDrawing(
    20,
    17,
    `M4.8 2.5a2.5 2.5 0 1 1 5 0a2.5 2.5 0 1 1-5 0ZM6.2 2.5a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0-2.2 0Z
    M10.2 2.5a2.5 2.5 0 1 1 5 0a2.5 2.5 0 1 1-5 0ZM11.6 2.5a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0-2.2 0Z
    M.7 5H8.3a.7 .7 0 0 1 .7 .7V7.8a.7 .7 0 0 1-.7 .7H.7a.7 .7 0 0 1-.7-.7V5.7a.7 .7 0 0 1 .7-.7Z
    M11.7 5H19.3a.7 .7 0 0 1 .7 .7V7.8a.7 .7 0 0 1-.7 .7H11.7a.7 .7 0 0 1-.7-.7V5.7a.7 .7 0 0 1 .7-.7Z
    M2.2 9.5H8.3a.7 .7 0 0 1 .7 .7V16.3a.7 .7 0 0 1-.7 .7H2.2a.7 .7 0 0 1-.7-.7V10.2a.7 .7 0 0 1 .7-.7Z
    M11.7 9.5H17.8a.7 .7 0 0 1 .7 .7V16.3a.7 .7 0 0 1-.7 .7H11.7a.7 .7 0 0 1-.7-.7V10.2a.7 .7 0 0 1 .7-.7Z`,
  ),
  CompaniesList: tintedDrawing(
    18,
    17,
    `M0 2.5a1.75 1.75 0 1 1 3.5 0a1.75 1.75 0 1 1-3.5 0ZM7 1.5H17a1 1 0 0 1 0 2H7a1 1 0 0 1 0-2Z
    M0 8.5a1.75 1.75 0 1 1 3.5 0a1.75 1.75 0 1 1-3.5 0ZM7 7.5H17a1 1 0 0 1 0 2H7a1 1 0 0 1 0-2Z
    M0 14.5a1.75 1.75 0 1 1 3.5 0a1.75 1.75 0 1 1-3.5 0ZM7 13.5H17a1 1 0 0 1 0 2H7a1 1 0 0 1 0-2Z`,
  ),
  ShopOpen,
  ShopClose,
  ManUser: tintedDrawing(
    18,
    18,
    `M0 9a9 9 0 1 1 18 0a9 9 0 1 1-18 0ZM6.2 6.8a2.8 2.8 0 1 0 5.6 0a2.8 2.8 0 1 0-5.6 0Z
    M14.2 13.6C13 11.8 11 11 9 11S5 11.8 3.8 13.6A6.95 6.95 0 0 0 14.2 13.6Z`,
  ),
  MenuBar: fixedDrawing(
    24,
    24,
    'white',
    `M4 6H20a1 1 0 0 1 0 2H4a1 1 0 0 1 0-2ZM4 11H20a1 1 0 0 1 0 2H4a1 1 0 0 1 0-2Z
    M4 16H20a1 1 0 0 1 0 2H4a1 1 0 0 1 0-2Z`,
  ),
  report_tab_icon: tintedDrawing(24, 24, 'M11 4A9 9 0 1 0 20 13H11Z', 'M13.5 2A8.5 8.5 0 0 1 22 10.5H13.5Z'),
  parties_tab_icon: tintedDrawing(
    24,
    24,
    'M5 8a4 4 0 1 1 8 0a4 4 0 1 1-8 0ZM1 20V18.5C1 15.7 5 14 9 14S17 15.7 17 18.5V20Z',
    `M14.2 11.9A4 4 0 1 0 14.2 4.1A6 6 0 0 1 14.2 11.9Z
    M17 14.2C18.3 15.3 19 16.8 19 18.5V20H23V18.5C23 16.3 20.3 14.7 17 14.2Z`,
  ),
  voucher_tab_icon: tintedDrawing(
    24,
    24,
    `M6 2H14L20 8V20a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2ZM13 3.5V9H18.5ZM8 12V14H16V12Z
    M8 16V18H16V16Z`,
  ),
  item_tab_icon: tintedDrawing(
    24,
    24,
    `M8.5 2H15.5a1 1 0 0 1 1 1V10a1 1 0 0 1-1 1H8.5a1 1 0 0 1-1-1V3a1 1 0 0 1 1-1ZM10.5 2V5.78H13.5V2Z
    M3.5 13H10.5a1 1 0 0 1 1 1V21a1 1 0 0 1-1 1H3.5a1 1 0 0 1-1-1V14a1 1 0 0 1 1-1ZM5.5 13V16.78H8.5V13Z
    M13.5 13H20.5a1 1 0 0 1 1 1V21a1 1 0 0 1-1 1H13.5a1 1 0 0 1-1-1V14a1 1 0 0 1 1-1ZM15.5 13V16.78H18.5V13Z`,
  ),
  statement_icon: tintedDrawing(
    16,
    17,
    'M2 0H14V17L12 15.4L10 17L8 15.4L6 17L4 15.4L2 17ZM5 3.5V5H11V3.5ZM5 6.75V8.25H11V6.75ZM5 10V11.5H11V10Z',
  ),
  red_dot_icon: fixedDrawing(10, 10, '#FF0000', 'M0 5a5 5 0 1 1 10 0a5 5 0 1 1-10 0Z'),
  filter_icon: tintedDrawing(
    16,
    16,
    'M1 1H15a.9.9 0 0 1 .7 1.5L10 9V14.2a.8.8 0 0 1-1.2.7L6.4 13.5A.8.8 0 0 1 6 12.8V9L.3 2.5A.9.9 0 0 1 1 1Z',
  ),
  internalNoteIcon: tintedDrawing(
    16,
    17,
    `M2 0H14a2 2 0 0 1 2 2V10H11a2 2 0 0 0-2 2V17H2a2 2 0 0 1-2-2V2a2 2 0 0 1 2-2ZM3.5 4V5.5H12.5V4Z
    M3.5 7.5V9H9.5V7.5Z`,
    'M10.5 16.8V12.2a.7.7 0 0 1 .7-.7H15.8Z',
  ),
  optionMenuIcon: tintedDrawing(
    20,
    20,
    'M8 3a2 2 0 1 1 4 0a2 2 0 1 1-4 0ZM8 10a2 2 0 1 1 4 0a2 2 0 1 1-4 0ZM8 17a2 2 0 1 1 4 0a2 2 0 1 1-4 0Z',
  ),
  searchIcon: tintedDrawing(
    24,
    24,
    `M3 10.5a7.5 7.5 0 1 1 15 0a7.5 7.5 0 1 1-15 0ZM5 10.5a5.5 5.5 0 1 0 11 0a5.5 5.5 0 1 0-11 0Z
    M16.38 14.82L21.28 19.72A1.1 1.1 0 0 1 19.72 21.28L14.82 16.38A1.1 1.1 0 0 1 16.38 14.82Z`,
  ),
  onBoarding1Logo: OnBoarding1Logo,
  onBoarding2Logo: OnBoarding2Logo,
  onBoarding3Logo: OnBoarding3Logo,
  onBoarding4Logo: OnBoarding4Logo,
  signInLogo: SignInLogo,
  passwordLogo: PasswordLogo,
  lockIcon: tintedDrawing(
    24,
    24,
    `M7 9V7a5 5 0 0 1 10 0V9H18a2 2 0 0 1 2 2V20a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V11a2 2 0 0 1 2-2Z
    M9 9H15V7a3 3 0 0 0-6 0ZM10.2 15.5a1.8 1.8 0 1 0 3.6 0a1.8 1.8 0 1 0-3.6 0Z`,
  ),
  phoneIcon: tintedDrawing(
    24,
    24,
    `M8.5 1H15.5a2.5 2.5 0 0 1 2.5 2.5V20.5a2.5 2.5 0 0 1-2.5 2.5H8.5a2.5 2.5 0 0 1-2.5-2.5V3.5
    a2.5 2.5 0 0 1 2.5-2.5ZM8 4V18H16V4ZM11 20.5a1 1 0 1 0 2 0a1 1 0 1 0-2 0Z`,
  ),
  allAccountReportIcon: reportDrawing(
    `M11.8 8H14.2a.8 .8 0 0 1 .8 .8V23.2a.8 .8 0 0 1-.8 .8H11.8a.8 .8 0 0 1-.8-.8V8.8a.8 .8 0 0 1 .8-.8Z
    M17.3 8H19.7a.8 .8 0 0 1 .8 .8V23.2a.8 .8 0 0 1-.8 .8H17.3a.8 .8 0 0 1-.8-.8V8.8a.8 .8 0 0 1 .8-.8Z
    M21.6 8.8L25.2 7.9L29 23L25.4 23.9Z`,
  ),
  balanceSheetReportIcon: reportDrawing(
    `M14 7H21.5V11.5a1.5 1.5 0 0 0 1.5 1.5H27.5V23.5a1.5 1.5 0 0 1-1.5 1.5H14a1.5 1.5 0 0 1-1.5-1.5V8.5
    A1.5 1.5 0 0 1 14 7ZM15.5 15.4V16.9H24.5V15.4ZM15.5 18.4V19.9H24.5V18.4ZM15.5 21.4V22.9H24.5V21.4Z`,
    'M23 7L27.5 11.5H23Z',
  ),
  dayBookReportIcon: reportDrawing(
    `M13 8H27a2 2 0 0 1 2 2V22a2 2 0 0 1-2 2H13a2 2 0 0 1-2-2V10a2 2 0 0 1 2-2ZM11 12V13.6H29V12Z
    M14 16.5V21H19V16.5ZM21 16.5V18.1H26V16.5ZM21 19.4V21H26V19.4Z`,
  ),
  inventoryReportIcon: reportDrawing(
    `M17 7H23a1 1 0 0 1 1 1V14a1 1 0 0 1-1 1H17a1 1 0 0 1-1-1V8a1 1 0 0 1 1-1ZM18.8 7V10.36H21.2V7Z
    M12.5 16.5H18.5a1 1 0 0 1 1 1V23.5a1 1 0 0 1-1 1H12.5a1 1 0 0 1-1-1V17.5a1 1 0 0 1 1-1Z
    M14.3 16.5V19.86H16.7V16.5Z
    M21.5 16.5H27.5a1 1 0 0 1 1 1V23.5a1 1 0 0 1-1 1H21.5a1 1 0 0 1-1-1V17.5a1 1 0 0 1 1-1Z
    M23.3 16.5V19.86H25.7V16.5Z`,
  ),
  profitLossReportIcon: reportDrawing(
    `M12.6 17H14.9a.6 .6 0 0 1 .6 .6V23.4a.6 .6 0 0 1-.6 .6H12.6a.6 .6 0 0 1-.6-.6V17.6a.6 .6 0 0 1 .6-.6Z
    M17.6 13H19.9a.6 .6 0 0 1 .6 .6V23.4a.6 .6 0 0 1-.6 .6H17.6a.6 .6 0 0 1-.6-.6V13.6a.6 .6 0 0 1 .6-.6Z
    M22.6 8H24.9a.6 .6 0 0 1 .6 .6V23.4a.6 .6 0 0 1-.6 .6H22.6a.6 .6 0 0 1-.6-.6V8.6a.6 .6 0 0 1 .6-.6Z`,
  ),
  trialBalanceReportIcon: reportDrawing(
    `M19.2 7H20.8V23H19.2ZM12.8 9.2H27.2a.8 .8 0 0 1 0 1.6H12.8a.8 .8 0 0 1 0-1.6Z
    M16.4 22.6H23.6a.9 .9 0 0 1 0 1.8H16.4a.9 .9 0 0 1 0-1.8ZM13.5 10.5L17 17.5A3.5 3 0 0 1 10 17.5Z
    M26.5 10.5L30 17.5A3.5 3 0 0 1 23 17.5Z`,
  ),
  settingsIcon: scalableDrawing(
    478.703,
    `M194.99 60.78L200.6 6.55A236 236 0 0 1 278.1 6.55L283.71 60.78A184 184 0 0 1 334.25 81.71L376.56 47.34
    A236 236 0 0 1 431.36 102.14L396.99 144.45A184 184 0 0 1 417.92 194.99L472.15 200.6
    A236 236 0 0 1 472.15 278.1L417.92 283.71A184 184 0 0 1 396.99 334.25L431.36 376.56
    A236 236 0 0 1 376.56 431.36L334.25 396.99A184 184 0 0 1 283.71 417.92L278.1 472.15
    A236 236 0 0 1 200.6 472.15L194.99 417.92A184 184 0 0 1 144.45 396.99L102.14 431.36
    A236 236 0 0 1 47.34 376.56L81.71 334.25A184 184 0 0 1 60.78 283.71L6.55 278.1A236 236 0 0 1 6.55 200.6
    L60.78 194.99A184 184 0 0 1 81.71 144.45L47.34 102.14A236 236 0 0 1 102.14 47.34L144.45 81.71
    A184 184 0 0 1 194.99 60.78ZM134.35 239.35a105 105 0 1 0 210 0a105 105 0 1 0-210 0Z`,
    'M184.35 239.35a55 55 0 1 1 110 0a55 55 0 1 1-110 0Z',
  ),
};
