import type { ReactNode } from 'react';
import { Path, Rect, Svg, type SvgProps } from '@/platform/svg';

/** The shop without its door, window and sign, which `children` draws on top. */
export const ShopFront = ({ children, ...props }: SvgProps & { children: ReactNode }) => (
  <Svg width={160} height={160} viewBox="0 0 160 160" {...props} fill="none">
    <Path d="M12 148H148" stroke="#323B5A" strokeWidth="12.69" strokeLinecap="round" strokeMiterlimit="10" />
    <Rect x="20" y="46" width="120" height="96" fill="#075E54" />
    <Path d="M56 26V38M104 26V38" stroke="#323B5A" strokeWidth="4" />
    <Path d="M22 33H138V37H22Z" fill="#075E54" />
    <Path d="M24 36H136L150 66H10Z" fill="#27D466" />
    <Path d="M46.4 36H68.8L66 66H38ZM91.2 36H113.6L122 66H94Z" fill="white" />
    <Path
      d="M10 65.5H38A14 13 0 0 1 10 65.5ZM66 65.5H94A14 13 0 0 1 66 65.5ZM122 65.5H150A14 13 0 0 1 122 65.5Z"
      fill="#27D466"
    />
    <Path d="M38 65.5H66A14 13 0 0 1 38 65.5ZM94 65.5H122A14 13 0 0 1 94 65.5Z" fill="white" />
    <Path d="M12.1 61.5H147.9L150 66.5H10Z" fill="#075E54" fillOpacity="0.15" />
    {children}
  </Svg>
);
