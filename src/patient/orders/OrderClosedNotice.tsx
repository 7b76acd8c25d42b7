import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { Section } from "@/kit/layout/Section";

/** Says why the cart cannot join the order that it was meant for. */
export function OrderClosedNotice() {
  const { t } = useTranslation("shoppingCart");
  return (
    <Section>
      <Notice type="warning" icon="warning">
        {t("orderClosed")}
      </Notice>
    </Section>
  );
}
