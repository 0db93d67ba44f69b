import { Circle, G, Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** An invoice on its way to a mailbox and a phone. */
export const OnBoarding3Logo = (props: SvgProps) => (
  <Svg width={200} height={200} viewBox="0 0 200 200" {...props} fill="none">
    <Circle cx="100" cy="100" r="100" fill="#075E54" />
    <Path d="M54 36H102L124 58V142A6 6 0 0 1 118 148H54A6 6 0 0 1 48 142V42A6 6 0 0 1 54 36Z" fill="#FFFFFF" />
    <Path d="M102 36L124 58H108A6 6 0 0 1 102 52Z" fill="#B9E9CC" />
    <Rect x="60" y="50" width="28" height="8" rx="4" fill="#27D466" />
    <Path d="M62 74H92M62 86H86M62 98H94" stroke="#C5DCD5" strokeWidth="4" strokeLinecap="round" />
    <Path d="M104 74H111M101 86H111M105 98H111" stroke="#075E54" strokeWidth="4" strokeLinecap="round" />
    <Path d="M62 116H80M96 116H111" stroke="#075E54" strokeWidth="6" strokeLinecap="round" />
    <Path
      d="M117 117C127 112 134 102 138 91"
      stroke="#27D466"
      strokeWidth="2.5"
      strokeDasharray="0.1 6"
      strokeLinecap="round"
    />
    <G transform="translate(150 66) rotate(-8)">
      <Path d="M-26 4L26 -20L10 26L-1 12Z" fill="#27D466" />
      <Path d="M26 -20L-1 12L-4 26L5 18.5Z" fill="#B9E9CC" />
      <Path d="M26 -20L-1 12L10 26Z" fill="#27D466" />
      <Path d="M26 -20L-26 4L-8 9Z" fill="#FFFFFF" />
    </G>
    <Rect x="112" y="122" width="56" height="40" rx="6" fill="#F8C706" />
    <Path
      d="M114 126L140 146L166 126"
      stroke="#EB7722"
      strokeWidth="3.5"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path
      d="M38 128H72A8 8 0 0 1 80 136V152A8 8 0 0 1 72 160H52L40 170V160H38A8 8 0 0 1 30 152V136A8 8 0 0 1 38 128Z"
      fill="#27D466"
    />
    <Path d="M42 139H68M42 149H58" stroke="#FFFFFF" strokeWidth="4" strokeLinecap="round" />
  </Svg>
);
