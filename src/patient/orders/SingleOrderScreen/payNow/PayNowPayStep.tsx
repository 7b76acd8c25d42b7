/*
 * Shows the sum due and the ways to pay it as a list with one choice, and hands that choice to the
 * parent when the footer's button is pressed. The choice is kept here, while charging, moving on
 * to the card form and opening PayPal are left to onPay. Saved cards come from the patient's
 * payment information and may arrive after the rest is drawn.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { putDefaultCardFirst } from "@/domain/payment/putDefaultCardFirst";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Spinner } from "@/kit/feedback/Spinner";
import { CardIcon, GlobeIcon } from "@/kit/icons/pictures";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { AmountRow, AmountRows } from "@/kit/typography/AmountRows";
import { PaymentCardLabel } from "../../../account/payment/PaymentCardLabel";
import { usePaymentInformation } from "../../../account/payment/usePaymentInformation";

/**
 * A saved card carries the token it is charged by. A new card has none until the next step has
 * saved it, and PayPal is handled in the service's own dialog.
 */
export type PayNowOption = { type: "card"; token: string } | { type: "newCreditCard" } | { type: "paypal" };

interface PayNowPayStepProps {
  /** In cents. */
  amount: number;
  /**
   * Follows whether the checkout has loaded. Saved cards are offered without it.
   */
  displayPaypalOption: boolean;
  /**
   * Blocks both footer buttons while a card is being charged, so that a second click cannot pay
   * again.
   */
  isProcessing: boolean;
  onPay: (option: PayNowOption) => void;
  onClose: () => void;
}

/** With a saved card, a new one or PayPal. */
export function PayNowPayStep({ amount, displayPaypalOption, isProcessing, onPay, onClose }: PayNowPayStepProps) {
  const { t } = useTranslation("paymentMethods");
  // Information that hasn't arrived counts as loading, too. Just the saved cards wait for it: a
  // new card can be chosen meanwhile.
  const cards = usePaymentInformation()?.cards ?? "loading";
  // Starts empty, so even the default card at the top of the list is charged only after the
  // patient has picked it.
  const [option, setOption] = useState<PayNowOption>();

  return (
    <div>
      <Section>
        <AmountRows>
          <AmountRow isTotal label={t("orders:payment.totalToPay")} amount={amount} />
        </AmountRows>
      </Section>
      <Section>
        <ListContainer>
          {cards === "loading" ? (
            <ListItem>
              <Spinner size={24} />
            </ListItem>
          ) : (
            putDefaultCardFirst(cards).map((card) => (
              <ListItem
                key={card.id}
                type="radio-button"
                icon={<CreditCardProcessorIcon processor={card.cardType ?? "unknown"} />}
                selected={option?.type === "card" && option.token === card.paymentToken}
                onClick={() => setOption({ type: "card", token: card.paymentToken })}
              >
                <PaymentCardLabel card={card} />
              </ListItem>
            ))
          )}
          <ListItem
            type="radio-button"
            icon={<CardIcon />}
            selected={option?.type === "newCreditCard"}
            onClick={() => setOption({ type: "newCreditCard" })}
          >
            <span>{t("addCreditCard")}</span>
          </ListItem>
          {displayPaypalOption && (
            <ListItem
              type="radio-button"
              icon={<GlobeIcon />}
              selected={option?.type === "paypal"}
              onClick={() => setOption({ type: "paypal" })}
            >
              <span>PayPal</span>
            </ListItem>
          )}
        </ListContainer>
      </Section>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            type: "button",
            // The button is disabled without a choice; the check here also narrows the type for
            // onPay.
            onClick: () => option && onPay(option),
            loading: isProcessing,
            disabled: !option,
            children: t(option?.type === "newCreditCard" ? "continue" : "pay"),
          }}
          cancel={{ onClick: onClose, disabled: isProcessing, children: t("actions.cancel") }}
        />
      </ProcessModalFooter>
    </div>
  );
}
