import { Path, Svg, type SvgProps } from '@/platform/svg';

/** A clipboard under a magnifier that finds nothing. */
export const EmptyList = (props: SvgProps) => (
  <Svg width={129} height={133} viewBox="0 0 129 133" {...props} fill="none">
    <Path
      d="M56 126H16A10 10 0 0 1 6 116V26A10 10 0 0 1 16 16H34M74 16H92A10 10 0 0 1 102 26V56
        M40 6H68A6 6 0 0 1 74 12V26H34V12A6 6 0 0 1 40 6Z"
      stroke="#BDBDBD"
      strokeWidth="6"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path
      d="M24 48H24.1M38 48H82M24 70H24.1M38 70H58M24 92H24.1M38 92H50"
      stroke="#BDBDBD"
      strokeWidth="6"
      strokeLinecap="round"
    />
    <Path
      d="M88 70A23 23 0 0 1 88 116A23 23 0 0 1 88 70ZM105 110L121 126M80 85L96 101M96 85L80 101"
      stroke="#BDBDBD"
      strokeWidth="6"
      strokeLinecap="round"
    />
  </Svg>
);
