/*
 * Joins a given error text with a translated sentence whose `ContactUs` mark becomes a link to
 * support.
 */
import { useTranslation } from "react-i18next";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { RichText } from "@/kit/RichText";

/** What went wrong, and whom to ask. */
export function UnexpectedErrorMessage({ error }: { error: string }) {
  const { t } = useTranslation("common");
  // The full stop is added only where the text lacks closing punctuation.
  return (
    <p>
      {/[.!?]$/.test(error) ? error : `${error}.`}{" "}
      <RichText marks={{ ContactUs: (words) => <ExternalLink href={t("support.url")}>{words}</ExternalLink> }}>
        {t("tryAgainOrContactUs")}
      </RichText>
    </p>
  );
}
