/** Family names of the fonts that the app carries. */
export const AppFonts = {
  ROBOTO_REGULAR: 'Roboto-Regular',
  ROBOTO_MEDIUM: 'Roboto-Medium',
  ROBOTO_LIGHT: 'Roboto-Light',
  ROBOTO_BOLD: 'Roboto-Bold',
  ROBOTO_THIN: 'Roboto-Thin',
  CONSTANTIA: 'Constantia',
};
