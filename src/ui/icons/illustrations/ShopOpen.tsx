import { Circle, Path, Rect, type SvgProps } from '@/platform/svg';
import { ShopFront } from './ShopFront';

/** An open shop: the lights are on, the door is ajar, and there are goods in the window. */
export const ShopOpen = (props: SvgProps) => (
  <ShopFront {...props}>
    <Rect x="42" y="6" width="76" height="23" rx="5" fill="#323B5A" />
    <Path
      d="M56.5 12.5A5 5 0 0 1 56.5 22.5A5 5 0 0 1 56.5 12.5ZM67.5 22.5V12.5H71A3 3 0 0 1 71 18.5H67.5
        M86 12.5H80V22.5H86M80 17.5H85M92 22.5V12.5L99.5 22.5V12.5"
      transform="translate(4.5 0)"
      stroke="#F8C706"
      strokeWidth="2.6"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Rect x="30" y="86" width="54" height="38" rx="2" fill="white" />
    <Rect x="33" y="89" width="48" height="32" fill="#0066E8" fillOpacity="0.18" />
    <Path d="M37 107H51V121H37Z" fill="#EB7722" />
    <Path d="M42 107H46V112H42Z" fill="#A63914" />
    <Path d="M55 113H65V121H55Z" fill="#27D466" />
    <Path d="M69 104H77V121H69ZM71 100H75V104H71Z" fill="#F8C706" />
    <Path d="M57 89V95M52 101A5 5 0 0 1 62 101Z" stroke="#323B5A" strokeWidth="1.5" fill="#F8C706" />
    <Rect x="94" y="84" width="36" height="58" fill="#F8C706" />
    <Path d="M94 84L114 90V142H94Z" fill="#EB7722" />
    <Path d="M98.5 92L109.5 95.3V116H98.5Z" fill="white" fillOpacity="0.85" />
    <Circle cx="110" cy="124" r="2" fill="#A63914" />
  </ShopFront>
);
