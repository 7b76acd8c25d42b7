import { useTranslation } from "react-i18next";
import { useToast } from "@/kit/actions/useToast";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { RichText } from "@/kit/RichText";

/** Returns what tells patients that their change came too late for the order, and whom to ask. */
export function useConfirmedNotice() {
  const { t } = useTranslation("orders");
  const { showError } = useToast();
  return () =>
    showError(
      <p>
        <RichText marks={{ ContactUs: (words) => <ExternalLink href={t("common:support.url")}>{words}</ExternalLink> }}>
          {t("items.alreadyConfirmed")}
        </RichText>
      </p>,
    );
}
