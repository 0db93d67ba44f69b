import { Circle, Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** A padlock over a half-typed password. */
export const PasswordLogo = (props: SvgProps) => (
  <Svg width={200} height={200} viewBox="0 0 200 200" {...props} fill="none">
    <Circle cx="100" cy="100" r="100" fill="#075E54" />
    <Circle cx="100" cy="82" r="66" fill="#27D466" fillOpacity="0.14" />
    <Path d="M76 74V56A24 24 0 0 1 124 56V74" stroke="#FFFFFF" strokeWidth="11" />
    <Rect x="60" y="70" width="80" height="60" rx="10" fill="#F8C706" />
    <Path d="M100 70H130A10 10 0 0 1 140 80V120A10 10 0 0 1 130 130H100Z" fill="#EB7722" fillOpacity="0.3" />
    <Circle cx="100" cy="94" r="8" fill="#323B5A" />
    <Path d="M96.5 98H103.5L106 114H94Z" fill="#323B5A" />
    <Rect x="34" y="138" width="132" height="32" rx="16" fill="#FFFFFF" />
    <Circle cx="56" cy="154" r="5" fill="#075E54" />
    <Circle cx="74" cy="154" r="5" fill="#075E54" />
    <Circle cx="92" cy="154" r="5" fill="#075E54" />
    <Path d="M106 147V161" stroke="#27D466" strokeWidth="3" strokeLinecap="round" />
    <Circle cx="150" cy="154" r="10" fill="#27D466" />
    <Path
      d="M145.5 154H154M150.5 150L154.5 154L150.5 158"
      stroke="#FFFFFF"
      strokeWidth="2.5"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
