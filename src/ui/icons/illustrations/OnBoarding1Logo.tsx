import { Circle, G, Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** An invoice written on the phone. */
export const OnBoarding1Logo = (props: SvgProps) => (
  <Svg width={200} height={200} viewBox="0 0 200 200" {...props} fill="none">
    <Circle cx="100" cy="104" r="84" fill="#E3F6EC" />
    <Circle cx="26" cy="52" r="5" fill="#27D466" />
    <Circle cx="178" cy="44" r="3.5" fill="#F8C706" />
    <Rect x="56" y="14" width="88" height="172" rx="14" fill="#075E54" />
    <Rect x="62" y="28" width="76" height="142" rx="5" fill="#FFFFFF" />
    <Path d="M90 21H110" stroke="#FFFFFF" strokeOpacity="0.5" strokeWidth="3" strokeLinecap="round" />
    <Path d="M62 33A5 5 0 0 1 67 28H133A5 5 0 0 1 138 33V58H62Z" fill="#27D466" />
    <Path d="M70 39H96M70 48H86" stroke="#FFFFFF" strokeWidth="4" strokeLinecap="round" />
    <Path d="M118 36H130V50L127 48L124 50L121 48L118 50Z" fill="#FFFFFF" />
    <Path d="M70 72H100M70 86H94M70 100H104" stroke="#C5DCD5" strokeWidth="4" strokeLinecap="round" />
    <Path d="M120 72H130M116 86H130M121 100H130" stroke="#075E54" strokeWidth="4" strokeLinecap="round" />
    <Path d="M70 112H130" stroke="#C5DCD5" strokeWidth="1.5" strokeDasharray="3 3" />
    <Path d="M70 124H88M108 124H130" stroke="#075E54" strokeWidth="6" strokeLinecap="round" />
    <Rect x="70" y="140" width="60" height="20" rx="10" fill="#075E54" />
    <Path
      d="M94 150L98.5 154.5L107 146"
      stroke="#FFFFFF"
      strokeWidth="3"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Circle cx="44" cy="140" r="23" fill="#F8C706" />
    <Circle cx="44" cy="140" r="17" stroke="#EB7722" strokeWidth="2" />
    <Path
      d="M37 131.5H51M37 137H51M37.5 131.5H41C48.5 131.5 48.5 142.5 41 142.5H38.5L47 150"
      stroke="#A63914"
      strokeWidth="3"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <G transform="translate(160 104) rotate(38)">
      <Path d="M-7 -42A7 7 0 0 1 7 -42V-36H-7Z" fill="#EB7722" />
      <Path d="M-7 -36H7V26H-7Z" fill="#F8C706" />
      <Path d="M0 -36H7V26H0Z" fill="#EB7722" fillOpacity="0.35" />
      <Path d="M-7 26H7L0 42Z" fill="#FBE3C8" />
      <Path d="M-2.6 36H2.6L0 42Z" fill="#323B5A" />
    </G>
  </Svg>
);
