/*
 * Draws a sample card as inline SVG under a translated explanation, for the help button of the
 * insurance form. It has no props or state.
 */
import { useTranslation } from "react-i18next";
import { SvgIcon } from "@/kit/icons/SvgIcon";
import { RichText } from "@/kit/RichText";
import styles from "./InsuranceCardExample.module.css";

/** What the public card looks like, and what it is good for. */
export function InsuranceCardExample() {
  const { t } = useTranslation("insurance");
  // Sizes are in units of the 320 by 200 view box, so the drawing scales as a whole. Later shapes
  // cover earlier ones, which is why the text comes last. The wave ends at y 94 on the right edge,
  // runs 94 down to 188 and rounds its corners by 12, like the card beneath it.
  return (
    <>
      <p>
        <RichText>{t("cardForm.fields.public.exampleTextHtml")}</RichText>
      </p>
      <SvgIcon viewBox="0 0 320 200" className={styles.picture}>
        <rect width="320" height="200" rx="12" fill="#f7d774" />
        <path d="M0 128c70-44 150 24 320-34v94a12 12 0 0 1-12 12H12a12 12 0 0 1-12-12z" fill="#e98d4b" />
        <rect x="232" y="44" width="68" height="84" rx="4" fill="#fff" />
        <circle cx="266" cy="76" r="14" fill="#0b2852" fillOpacity=".5" />
        <path d="M242 122a24 24 0 0 1 48 0z" fill="#0b2852" fillOpacity=".5" />
        <g fill="#0b2852" fontFamily="monospace" fontWeight="700">
          <text x="18" y="32" fontSize="14">
            ASSURANCE MALADIE
          </text>
          <text x="18" y="92" fontSize="20">
            BOUC 8505 1234
          </text>
          <text x="18" y="116" fontSize="13">
            CAMILLE BOUCHARD
          </text>
          <text x="18" y="180" fontSize="13">
            EXPIRATION 2029 03
          </text>
        </g>
      </SvgIcon>
    </>
  );
}
