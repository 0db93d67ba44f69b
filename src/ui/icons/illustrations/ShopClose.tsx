import { Circle, Path, Rect, type SvgProps } from '@/platform/svg';
import { ShopFront } from './ShopFront';

/** A closed shop: the shutter is down, and a notice hangs on the door. */
export const ShopClose = (props: SvgProps) => (
  <ShopFront {...props}>
    <Rect x="42" y="6" width="76" height="23" rx="5" fill="#323B5A" />
    <Path
      d="M54 14A4 5 0 1 0 54 21M59 12.5V22.5H64M71.5 12.5A4 5 0 0 1 71.5 22.5A4 5 0 0 1 71.5 12.5Z
        M86 13.5C84 12 80 12.3 80 15C80 18 86.3 17 86.3 20C86.3 23 81.5 23 79.5 21.3M96 12.5H91V22.5H96M91 17.5H95
        M101 12.5V22.5H102.5A5 5 0 0 0 102.5 12.5Z"
      transform="translate(1.5 0)"
      stroke="white"
      strokeWidth="2.3"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Rect x="30" y="86" width="54" height="38" rx="2" fill="white" />
    <Path
      d="M33 92H81M33 98.5H81M33 105H81M33 111.5H81M33 118H81"
      stroke="#323B5A"
      strokeOpacity="0.3"
      strokeWidth="2"
    />
    <Circle cx="57" cy="121" r="2" fill="#323B5A" />
    <Rect x="94" y="84" width="36" height="58" fill="#A63914" />
    <Rect x="97" y="87" width="30" height="55" fill="#EB7722" />
    <Path d="M112 92L104 103M112 92L120 103" stroke="#323B5A" strokeWidth="1.5" />
    <Rect x="100" y="102" width="24" height="13" rx="2" fill="white" />
    <Path d="M109 105.5L115 111.5M115 105.5L109 111.5" stroke="#A63914" strokeWidth="2.4" strokeLinecap="round" />
    <Circle cx="122" cy="124" r="2" fill="#F8C706" />
  </ShopFront>
);
