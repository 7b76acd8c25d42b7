/*
 * Tells that a payment worked and asks whether coming ones may run by themselves. It holds no
 * state and saves nothing: each of the two buttons calls its own callback, and the parent reports
 * back through `isProcessing` while it works on the answer.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { IconTile } from "@/kit/icons/IconTile";
import { CardIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";

interface AutomaticPaymentsOfferProps {
  onActivateAutomaticPayment: () => void;
  onDoNotActivateAutomaticPayment: () => void;
  /**
   * While this is true, the accepting button shows that it is loading and the declining one is
   * disabled, so that the two answers can't cross. Left out, it counts as not processing.
   */
  isProcessing?: boolean;
}

/** Offers to charge coming orders by themselves. */
export function AutomaticPaymentsOffer({
  onActivateAutomaticPayment,
  onDoNotActivateAutomaticPayment,
  isProcessing,
}: AutomaticPaymentsOfferProps) {
  const { t } = useTranslation("paymentMethods");
  return (
    <>
      <PageHeader
        icon={
          <IconTile>
            <CardIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("payNow.successTitle")}</PageTitle>
      </PageHeader>
      <Paragraph>{t("payNow.activateAutomaticPayments")}</Paragraph>
      <Notice icon="question">{t("payNow.alert")}</Notice>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            type: "button",
            onClick: onActivateAutomaticPayment,
            loading: isProcessing,
            children: t("activateAutomaticPayment"),
          }}
          cancel={{
            onClick: onDoNotActivateAutomaticPayment,
            disabled: isProcessing,
            children: t("doNotActivateAutomaticPayment"),
          }}
        />
      </ProcessModalFooter>
    </>
  );
}
