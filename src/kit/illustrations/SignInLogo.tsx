/*
 * Draws the mark, the outlined word and a line of live text into one SVG, and repeats that text in
 * the icon's title.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";
import { LogoMark } from "./LogoMark";
import { wordLetters } from "./WordLogo";

const businessNames = { en: "pharmacy", fr: "pharmacie" };

/** The logo with what the company is, in the interface language. */
export function SignInLogo(props: SvgIconProps) {
  // Chosen on each render, so picture and title change with the language together.
  const businessName = businessNames[useLanguage()];

  return (
    <SvgIcon height={72} viewBox="0 0 94 50" title={`Orpix, ${businessName}`} {...props}>
      <LogoMark />
      <path d={wordLetters} fill="#0b2852" />
      <text x="47" y="46" textAnchor="middle" fill="#154dfe" fontSize="9.5" fontWeight="600" letterSpacing="1.8">
        {businessName}
      </text>
    </SvgIcon>
  );
}
