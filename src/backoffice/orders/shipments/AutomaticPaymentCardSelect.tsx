import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { findCardToCharge } from "@/domain/payment/findCardToCharge";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { SelectField } from "@/kit/fields/SelectField";
import type { AdminOrder } from "../AdminOrder";
import { useOrderSave } from "../useOrderSave";
import styles from "./AutomaticPaymentCardSelect.module.css";

interface AutomaticPaymentCardSelectProps {
  order: AdminOrder;
  /** Absent until they are known. */
  cards?: readonly PaysafeCard[];
}

/** Which of the saved cards pays for the order by itself. */
export function AutomaticPaymentCardSelect({ order, cards }: AutomaticPaymentCardSelectProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const saveOrder = useOrderSave();
  // The patient may choose while the list is open.
  const [seen, setSeen] = useState(order);
  const chosen = (cards && findCardToCharge(order.paysafe_card_payment_token, cards)) ?? null;
  // The order then waits for somebody to pay it by hand.
  const isMissing = cards !== undefined && !chosen;

  const choose = (card: PaysafeCard | null) =>
    // Clearing opens no list.
    runAction(() => saveOrder(card ? seen : order, { paysafe_card_payment_token: card?.paymentToken ?? null }));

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
      isSearchable={false}
      // Without a card of its own the order follows the patient's default one.
      isClearable={order.paysafe_card_payment_token !== null}
      getOptionValue={({ paymentToken }) => paymentToken}
      getOptionLabel={({ lastDigits }) => `*** ${lastDigits}`}
      formatOptionLabel={({ cardType, lastDigits }) => (
        <>
          <CreditCardProcessorIcon processor={cardType} /> *** {lastDigits}
        </>
      )}
      onMenuOpen={() => setSeen(order)}
      onChange={choose}
    />
  );
}
