import { Circle, Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** A member of the support team, ready to talk. */
export const OnBoarding4Logo = (props: SvgProps) => (
  <Svg width={200} height={200} viewBox="0 0 200 200" {...props} fill="none">
    <Circle cx="100" cy="100" r="100" fill="#075E54" />
    <Path d="M44 182.85C46 152 66 142 92 142S138 152 140 191.65A100 100 0 0 1 44 182.85Z" fill="#27D466" />
    <Path d="M78 126H106V146C106 158 78 158 78 146Z" fill="#E9AE84" />
    <Path d="M72 144L92 166L112 144L104 140L92 152L80 140Z" fill="#FFFFFF" />
    <Path d="M60 96C56 62 74 48 94 48C116 48 130 64 124 98L120 112H64Z" fill="#323B5A" />
    <Path
      d="M66 92C66 84 72 84 82 80C92 76 100 74 104 68C108 78 118 82 118 94V104C118 124 106 134 92 134S66 124 66 104Z"
      fill="#F6C6A0"
    />
    <Path d="M80 114C84 122 100 122 104 114Z" fill="#FFFFFF" />
    <Circle cx="80" cy="100" r="3" fill="#323B5A" />
    <Circle cx="104" cy="100" r="3" fill="#323B5A" />
    <Path d="M60 100C56 30 128 30 124 100" stroke="#F8C706" strokeWidth="5" />
    <Rect x="54" y="90" width="13" height="26" rx="6.5" fill="#F8C706" />
    <Rect x="117" y="90" width="13" height="26" rx="6.5" fill="#F8C706" />
    <Path d="M60 114C60 130 72 132 84 130" stroke="#F8C706" strokeWidth="3.5" strokeLinecap="round" />
    <Circle cx="86" cy="130" r="4.5" fill="#EB7722" />
    <Path
      d="M137 42H169A9 9 0 0 1 178 51V67A9 9 0 0 1 169 76H152L140 87V76H137A9 9 0 0 1 128 67V51A9 9 0 0 1 137 42Z"
      fill="#FFFFFF"
    />
    <Circle cx="141" cy="59" r="4" fill="#075E54" />
    <Circle cx="153" cy="59" r="4" fill="#27D466" />
    <Circle cx="165" cy="59" r="4" fill="#075E54" />
    <Path
      d="M22 58H46A8 8 0 0 1 54 66V76A8 8 0 0 1 46 84H44V93L34 84H22A8 8 0 0 1 14 76V66A8 8 0 0 1 22 58Z"
      fill="#27D466"
    />
    <Path d="M27 71L32 76L42 66" stroke="#FFFFFF" strokeWidth="3.5" strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);
