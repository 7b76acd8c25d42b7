/*
 * Shows the card that pays the order by itself, with a link to change the payment method for this
 * order. It depends on the order context for the card, which is either a card object or one of the
 * words "loading" and "missing". The card stays visible when it is missing or expired, so the
 * patient can still reach the link, but the announcement of the automatic debit is then dropped.
 */
import { useTranslation } from "react-i18next";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { isSettled } from "@/domain/payment/getInvoicePayment";
import { Spinner } from "@/kit/feedback/Spinner";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { Paragraph } from "@/kit/typography/Paragraph";
import { isCardExpired } from "../../account/payment/isCardExpired";
import { PaymentCardLabel } from "../../account/payment/PaymentCardLabel";
import { useOrderContext } from "./OrderContext";
import type { OrderCard } from "./useOrderCard";

/** The card that the order will be charged to by itself, as long as there is something to charge. */
export function OrderAutomaticPaymentCard() {
  const { t } = useTranslation("orders");
  const { order, orderCard, actionPermissions } = useOrderContext();
  // The length check is needed because every returns true for an empty list: an order without an
  // invoice would otherwise count as paid and lose its card.
  const isPaid = order.invoices.length > 0 && order.invoices.every(isSettled);
  // Where the card can't be charged, the patient pays.
  if (!orderCard || isPaid || actionPermissions.canPayOrder || isOrderCancelled(order)) return null;

  // A loading card counts as chargeable, so the sentence doesn't jump in once an ordinary card
  // arrives. It only goes away when the card proves missing or expired.
  const isChargeable = orderCard === "loading" || (orderCard !== "missing" && !isCardExpired(orderCard));

  return (
    <Section title={t("orderDetails.paymentMethod")}>
      <ListContainer>
        <ListItem
          type="localized-link"
          to="order-payment-method"
          params={{ id: order.id }}
          icon={
            <CreditCardProcessorIcon processor={(typeof orderCard === "object" && orderCard.cardType) || "unknown"} />
          }
        >
          <OrderCardLabel card={orderCard} />
        </ListItem>
      </ListContainer>
      {isChargeable && (
        <Paragraph>
          {t("payment.amountWillBeDebitedAutomatically")} {t("payment.automaticPaymentsCanBeDeactivated")}
        </Paragraph>
      )}
    </Section>
  );
}

/**
 * Both words are handled first, which leaves PaymentCardLabel with a real card object.
 */
function OrderCardLabel({ card }: { card: OrderCard }) {
  const { t } = useTranslation("orders");
  if (card === "loading") return <Spinner size={24} />;
  if (card === "missing") return <span>{t("payment.noPaymentMethod")}</span>;
  return <PaymentCardLabel card={card} />;
}
