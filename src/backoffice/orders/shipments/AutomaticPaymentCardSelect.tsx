import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { fail } from "@/core/utilities/fail";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { findCardToCharge } from "@/domain/payment/findCardToCharge";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { SelectField } from "@/kit/fields/SelectField";
import styles from "./AutomaticPaymentCardSelect.module.css";
import { UpdateOrderPaymentTokenDocument } from "./Shipment.generated";

interface AutomaticPaymentCardSelectProps {
  orderId: number;
  cardPaymentToken: string | null;
  /** Absent until they are known. */
  cards?: readonly PaysafeCard[];
}

/** Which of the saved cards pays for the order by itself. */
export function AutomaticPaymentCardSelect({ orderId, cardPaymentToken, cards }: AutomaticPaymentCardSelectProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const [updatePaymentToken] = useMutation(UpdateOrderPaymentTokenDocument);
  const chosen = (cards && findCardToCharge(cardPaymentToken, cards)) ?? null;
  // The order then waits for somebody to pay it by hand.
  const isMissing = cards !== undefined && !chosen;

  const choose = (card: PaysafeCard | null) =>
    runAction(async () => {
      const { data } = await updatePaymentToken({ variables: { orderId, paymentToken: card?.paymentToken ?? null } });
      if (!data?.update_order_by_pk) fail("The order's card wasn't changed");
    });

  return (
    <SelectField
      id="credit-card-selector"
      className={styles.cards}
      aria-label={t("customerInfo.automaticPayments.selectedPaymentCard")}
      options={cards}
      value={chosen}
      placeholder=""
      touched={isMissing}
      error={isMissing ? t("customerInfo.automaticPayments.creditCardNotFound") : undefined}
      isLoading={isRunning || !cards}
      isDisabled={isRunning}
      getOptionValue={({ paymentToken }) => paymentToken}
      getOptionLabel={({ lastDigits }) => `*** ${lastDigits}`}
      formatOptionLabel={({ cardType, lastDigits }) => (
        <>
          <CreditCardProcessorIcon processor={cardType} /> *** {lastDigits}
        </>
      )}
      onChange={choose}
    />
  );
}
