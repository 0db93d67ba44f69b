import { Circle, G, Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** An item with its colours and sizes. */
export const OnBoarding2Logo = (props: SvgProps) => (
  <Svg width={200} height={200} viewBox="0 0 200 200" {...props} fill="none">
    <Circle cx="100" cy="100" r="100" fill="#075E54" />
    <Rect x="56" y="30" width="100" height="136" rx="10" fill="#27D466" fillOpacity="0.35" />
    <Rect x="46" y="38" width="100" height="136" rx="10" fill="#FFFFFF" />
    <Path
      d="M83 52L66 59L58 76L69 82L74 78V112H118V78L123 82L134 76L126 59L109 52C107 59 85 59 83 52Z"
      fill="#27D466"
    />
    <Path d="M83 52C85 59 107 59 109 52L105 50.5C103 54 89 54 87 50.5Z" fill="#075E54" />
    <Path
      d="M96 58V112H118V78L123 82L134 76L126 59L109 52C107 57 101.5 58.5 96 58Z"
      fill="#075E54"
      fillOpacity="0.12"
    />
    <Circle cx="65" cy="130" r="7" fill="#F8C706" />
    <Circle cx="86" cy="130" r="7" fill="#EB7722" />
    <Circle cx="107" cy="130" r="7" fill="#27D466" />
    <Circle cx="107" cy="130" r="10" stroke="#075E54" strokeWidth="2" />
    <Circle cx="128" cy="130" r="7" fill="#0066E8" />
    <Rect x="57" y="147" width="22" height="15" rx="4" fill="#E3F6EC" />
    <Rect x="85" y="147" width="22" height="15" rx="4" fill="#075E54" />
    <Rect x="113" y="147" width="22" height="15" rx="4" fill="#E3F6EC" />
    <Path
      d="M70.5 152C69 150.8 66 151 66 152.8C66 155 70.5 154 70.5 156.3C70.5 158.2 67.2 158.3 65.5 157"
      stroke="#075E54"
      strokeWidth="1.8"
      strokeLinecap="round"
    />
    <Path
      d="M92 158V151L96 155.5L100 151V158"
      stroke="#FFFFFF"
      strokeWidth="1.8"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path d="M121.5 151V158H126.5" stroke="#075E54" strokeWidth="1.8" strokeLinecap="round" strokeLinejoin="round" />
    <G transform="translate(157 60) rotate(16)">
      <Path d="M-4 -2C-12 -18 -22 -14 -24 -4" stroke="#FFFFFF" strokeWidth="2" strokeLinecap="round" />
      <Path d="M-12 4L0 -8L12 4V40A4 4 0 0 1 8 44H-8A4 4 0 0 1 -12 40Z" fill="#F8C706" />
      <Circle cx="0" cy="3" r="3" fill="#075E54" />
      <Path
        d="M-5 14H5M-5 19H5M-4.5 14H-2C3.5 14 3.5 23.5 -2 23.5H-3.5L3 31"
        stroke="#A63914"
        strokeWidth="2.2"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
  </Svg>
);
