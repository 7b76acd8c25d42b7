import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { useTenant } from "@/core/tenant/useTenant";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { PriceQuoteForm } from "./PriceQuoteForm";
import { PriceQuoteSentNotice } from "./PriceQuoteSentNotice";
import { signInVisitor } from "./signInVisitor";

/** Anybody asks here what their medication would cost. */
export function PriceQuoteFormScreen() {
  const { t } = useTranslation("priceQuote");
  const { activeTenant } = useTenant();
  const { state } = useLocation();
  const [sentTo, setSentTo] = useState<string>();
  usePageTitle(t("title"));

  useEffect(() => {
    signInVisitor(activeTenant).catch(reportError);
  }, [activeTenant]);

  if (sentTo) {
    return (
      <AuthPageLayout
        id="price-quote"
        title={t("form.success.title")}
        blurb={<Paragraph centered>{t("form.success.message", { email: sentTo })}</Paragraph>}
      >
        <PriceQuoteSentNotice />
      </AuthPageLayout>
    );
  }
  return (
    <AuthPageLayout id="price-quote" title={t("title")} blurb={<Paragraph centered>{t("intro")}</Paragraph>}>
      {state?.messages && <AlertMessages messages={state.messages} />}
      <PriceQuoteForm onSent={setSentTo} />
    </AuthPageLayout>
  );
}
