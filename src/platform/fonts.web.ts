import { AppFonts } from '@/resources/AppFonts';
import constantia from '../../assets/fonts/Constantia_bold.ttf';
import robotoBold from '../../assets/fonts/Roboto-Bold.ttf';
import robotoMedium from '../../assets/fonts/Roboto-Medium.ttf';
import robotoRegular from '../../assets/fonts/Roboto-Regular.ttf';

const face = (family: string, source: string, weight = 'normal') =>
  `@font-face { font-family: "${family}"; src: ${source}; font-weight: ${weight}; font-display: swap }`;

/** Similar system fonts, shown until the font file has loaded: browsers would otherwise show a serif font. */
const STAND_IN = ['Roboto', 'Arial', 'Helvetica', 'Liberation Sans', 'DejaVu Sans']
  .map((name) => `local("${name}")`)
  .join(', ');

/** Android has Roboto installed under the same name, so nothing is downloaded there. */
const roboto = (family: string, file: string) =>
  face(family, STAND_IN) + face(family, `local("${family}"), url("${file}")`);

/** Declares the fonts; the browser fetches each when a text first needs it, and shows the text meanwhile. */
export const loadFonts = (): void => {
  const style = document.createElement('style');
  style.textContent =
    roboto(AppFonts.ROBOTO_REGULAR, robotoRegular) +
    roboto(AppFonts.ROBOTO_MEDIUM, robotoMedium) +
    roboto(AppFonts.ROBOTO_BOLD, robotoBold) +
    face(AppFonts.CONSTANTIA, `url("${constantia}")`, 'bold');
  document.head.append(style);
};
