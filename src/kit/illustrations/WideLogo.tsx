import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";
import { wordLetters } from "./WordLogo";

interface WideLogoProps extends SvgIconProps {
  canvasWidth: number;
  /** The outlines of what the company is, in two strengths. */
  strong: string;
  faint: string;
}

/** The logo in one long line, for paper and wide headers. It takes the width of its container. */
export function WideLogo({ canvasWidth, strong, faint, ...props }: WideLogoProps) {
  return (
    <SvgIcon viewBox={`0 0 ${canvasWidth} 52.759`} {...props}>
      <g transform="scale(1.507)">
        <path
          d="M7.3 22.3A10.5 10.5 0 0 1 22.3 7.3M24.7 9.7A10.5 10.5 0 0 1 9.7 24.7"
          stroke="#2f6cf6"
          strokeWidth="7.5"
        />
        <path d={wordLetters} fill="#0b2852" />
      </g>
      <path d={strong} fill="#0b2852" opacity="0.5" />
      <path d={faint} fill="#0b2852" opacity="0.3" />
    </SvgIcon>
  );
}
