/*
 * Shows the price request form until a request has been sent, then a confirmation in its place.
 * PriceQuoteForm hands the address to onSent, which stores it as sentTo, and a filled sentTo
 * switches to the confirmation. An effect starts the visitor's session as soon as the screen is
 * there, and messages passed along by a redirect appear above the form.
 */
import { useEffect } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { useTenant } from "@/core/tenant/useTenant";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { useDraftAcrossLanguages } from "@/kit/fields/useDraftAcrossLanguages";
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
  // The address is kept as a form value so that it can be handed to useDraftAcrossLanguages, under
  // a key of its own.
  const sentForm = useForm<{ sentTo: string }>({ defaultValues: { sentTo: "" } });
  useDraftAcrossLanguages("price-quote-sent", sentForm);
  const sentTo = sentForm.watch("sentTo");
  usePageTitle(t("title"));

  useEffect(() => {
    // A failure here is only reported and the form stays usable, because sending calls
    // signInVisitor again and waits for it.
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
      <PriceQuoteForm onSent={(email) => sentForm.setValue("sentTo", email)} />
    </AuthPageLayout>
  );
}
