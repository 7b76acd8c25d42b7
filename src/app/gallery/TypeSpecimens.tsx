/*
 * Shows the theme's colours as labelled samples, followed by the titles, paragraphs and detail
 * rows of the typography kit. The colours are read from CSS variables when the browser draws them,
 * so the samples follow the theme without any values being repeated here. The component keeps no
 * state, and the translated texts come from the common namespace.
 */
import { useTranslation } from "react-i18next";
import { DetailRow } from "@/kit/typography/DetailRow";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { Specimen, SpecimenGroup } from "./Specimen";
import styles from "./TypeSpecimens.module.css";

/**
 * Each entry is the end of a CSS variable's name: "accent-bg" becomes
 * var(--orpix-color-accent-bg). The names are plain strings, so the compiler doesn't notice a
 * wrong one; an undefined variable simply leaves the sample without a background. They also serve
 * as React keys and must not repeat. A colour new to the theme has to be added by hand.
 */
const colors = [
  "night",
  "accent",
  "accent-bg",
  "neutral",
  "salt",
  "red-bg",
  "red-medium",
  "red-text",
  "green-bg",
  "green-medium",
  "green-text",
  "yellow-bg",
  "yellow-medium",
  "yellow-text",
  "blue-bg",
  "blue-text",
  "turquoise-bg",
  "turquoise-medium",
];

export function TypeSpecimens() {
  const { t } = useTranslation("common");

  // The detail rows are put in a real table with a tbody, which gives them the surroundings that
  // table rows need in HTML.
  return (
    <SpecimenGroup title="Colours and type">
      <Specimen name="--orpix-color-…" from="theme/theme.css" wide>
        {colors.map((name) => (
          <div key={name} className={styles.color}>
            <span style={{ background: `var(--orpix-color-${name})` }} />
            {name}
          </div>
        ))}
      </Specimen>
      <Specimen name="SectionTitle" from="typography">
        <SectionTitle>{t("yourOrders")}</SectionTitle>
        <SectionTitle secondary>{t("yourOrders")}</SectionTitle>
      </Specimen>
      <Specimen name="PageTitle" from="typography">
        <PageTitle>{t("home.howCanWeHelpToday")}</PageTitle>
      </Specimen>
      <Specimen name="Paragraph" from="typography" stacked>
        <Paragraph>{t("profileCompletion.banner.content")}</Paragraph>
        <Paragraph centered>{t("profileCompletion.banner.content")}</Paragraph>
      </Specimen>
      <Specimen name="DetailRow" from="typography" stacked>
        <table className={styles.table}>
          <tbody>
            <DetailRow title={t("email")}>helene.tremblay@example.com</DetailRow>
            <DetailRow title={t("menu.links.orders")} verticalAlign="top">
              12 345
              <br />
              12 346
            </DetailRow>
          </tbody>
        </table>
      </Specimen>
    </SpecimenGroup>
  );
}
