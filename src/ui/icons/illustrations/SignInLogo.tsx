import { Circle, G, Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** A phone, a number and a shield. */
export const SignInLogo = (props: SvgProps) => (
  <Svg width={200} height={200} viewBox="0 0 200 200" {...props} fill="none">
    <Circle cx="100" cy="104" r="84" fill="#E3F6EC" />
    <Circle cx="174" cy="52" r="5" fill="#27D466" />
    <Circle cx="24" cy="64" r="3.5" fill="#F8C706" />
    <Rect x="52" y="14" width="88" height="172" rx="14" fill="#075E54" />
    <Rect x="58" y="28" width="76" height="142" rx="5" fill="#FFFFFF" />
    <Path d="M86 21H106" stroke="#FFFFFF" strokeOpacity="0.5" strokeWidth="3" strokeLinecap="round" />
    <Circle cx="96" cy="62" r="21" fill="#27D466" />
    <Circle cx="96" cy="56" r="7.5" fill="#FFFFFF" />
    <Path d="M81.3 77C82 69 88 66.5 96 66.5S110 69 110.7 77A21 21 0 0 1 81.3 77Z" fill="#FFFFFF" />
    <Rect x="66" y="95" width="60" height="16" rx="5" fill="#E3F6EC" />
    <Path d="M73 103H78M84 103H101" stroke="#075E54" strokeWidth="3.5" strokeLinecap="round" />
    <Rect x="66" y="118" width="60" height="16" rx="5" fill="#E3F6EC" />
    <Circle cx="75" cy="126" r="2.5" fill="#075E54" />
    <Circle cx="84" cy="126" r="2.5" fill="#075E54" />
    <Circle cx="93" cy="126" r="2.5" fill="#075E54" />
    <Circle cx="102" cy="126" r="2.5" fill="#075E54" />
    <Rect x="66" y="144" width="60" height="16" rx="8" fill="#075E54" />
    <Path
      d="M91 152H101M97.5 148L101.5 152L97.5 156"
      stroke="#FFFFFF"
      strokeWidth="2.5"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <G transform="translate(148 128)">
      <Path d="M0 -34L27 -24V-2C27 16 15 28 0 34C-15 28 -27 16 -27 -2V-24Z" fill="#FFFFFF" />
      <Path d="M0 -29L22.5 -20.5V-2C22.5 13.5 12.5 23.5 0 29C-12.5 23.5 -22.5 13.5 -22.5 -2V-20.5Z" fill="#27D466" />
      <Path d="M0 -29V29C-12.5 23.5 -22.5 13.5 -22.5 -2V-20.5Z" fill="#FFFFFF" fillOpacity="0.2" />
      <Path d="M-10 0L-3 7.5L11 -7" stroke="#FFFFFF" strokeWidth="5" strokeLinecap="round" strokeLinejoin="round" />
    </G>
  </Svg>
);
