/*
 * Lets somebody pick a saved card for one order, or add a card that is then used for it at once.
 * The order and the cards load separately, and the page counts as loading until both are there.
 * Save and the modal for a new card both end in `payWith`, which checks for changes made
 * elsewhere, writes the token to the order and leaves the page. When a check fails it throws
 * before anything is written, and the page stays open with the choice intact.
 */
import { useApolloClient, useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useOwnUid } from "@/core/session/useOwnUid";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { putDefaultCardFirst } from "@/domain/payment/putDefaultCardFirst";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Tag } from "@/kit/feedback/Tag";
import { CardIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { useIsPageInFront } from "@/kit/layout/useIsPageInFront";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { leaveAfterModals } from "@/kit/modals/useBackSteps";
import { useModal } from "@/kit/modals/useModal";
import { MissingRecordRedirect } from "@/kit/notFound/MissingRecordRedirect";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { Resting } from "@/kit/saving/Resting";
import { loadPaymentCards } from "../../account/payment/loadPaymentCards";
import { PaymentCardLabel } from "../../account/payment/PaymentCardLabel";
import { usePaymentInformation } from "../../account/payment/usePaymentInformation";
import { useUpdateOrderMutation } from "../../delivery/useUpdateOrderMutation";
import { readOrderId } from "../readOrderId";
import { loadOrder } from "../SingleOrderScreen/newestOrder";
import { SingleOrderDocument } from "../SingleOrderScreen/SingleOrder.generated";

const NewPaymentMethodModal = lazyModal(
  async () => (await import("../../account/payment/NewPaymentMethodModal")).NewPaymentMethodModal,
);

/** The card that one order is charged to by itself. */
export function OrderPaymentMethodScreen() {
  const { t } = useTranslation("paymentMethods");
  const { id: parameter = "" } = useParams();
  // Undefined for an address that holds no usable id. The query is skipped then, so the 0 in its
  // variables is never sent.
  const id = readOrderId(parameter);
  const isInFront = useIsPageInFront();
  const { data, error } = useQuery(SingleOrderDocument, {
    variables: { id: id ?? 0 },
    skip: id === undefined,
    fetchPolicy: "cache-first",
  });
  const order = data?.order_by_pk;
  const information = usePaymentInformation({ throwsErrors: true });
  // Anything but an array counts as not there yet, which keeps the page loading instead of showing
  // an empty list.
  const cards = Array.isArray(information?.cards) ? information.cards : undefined;
  const isLoading = !order || !cards;
  // Holds only what was clicked here. Until then the selection follows the order's own token, and
  // a later change of the order no longer moves it once a card has been clicked.
  const [chosenToken, setChosenToken] = useState<string>();
  const selectedToken = chosenToken ?? order?.paysafe_card_payment_token;
  // Undefined when the order's token belongs to no saved card. No row is selected then, and Save
  // stays disabled until somebody picks one.
  const selectedCard = cards?.find(({ paymentToken }) => paymentToken === selectedToken);
  const client = useApolloClient();
  const ownUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const updateOrder = useUpdateOrderMutation();
  const goBack = useGoBack("orders");
  usePageTitle(t("titles.modifyPaymentMethod"));

  // Asks for the cards again instead of searching `cards`, which may still list one that has been
  // removed since the page was opened.
  const isSaved = async (token: string) =>
    (await loadPaymentCards(client, ownUid)).some(({ paymentToken }) => paymentToken === token);

  // Takes the token as an argument because the modal passes one that was never selected here. The
  // checks come before the update, and each throws to stop it. For example, a Visa that is
  // selected and still saved passes the first check; if the order shows Visa too, the second one
  // compares it with the order as it is now.
  const payWith = (paysafe_card_payment_token: string) =>
    runAction(async () => {
      // A new card is none of the chosen ones, and may still be missing from the list.
      if (paysafe_card_payment_token === selectedCard?.paymentToken && !(await isSaved(paysafe_card_payment_token))) {
        // The third argument replaces the general wording with one about the removed card.
        throw new ChangedMeanwhile(undefined, undefined, t("cardRemoved"));
      }
      // The one that the page shows already isn't sent again, and staff may have chosen another since.
      if (order?.paysafe_card_payment_token === paysafe_card_payment_token) {
        // Needed just in this case: if the order already shows "A" and "A" is saved again, an
        // update would carry no change, and a switch to "B" made elsewhere would go unnoticed.
        const now = await loadOrder(client, order.id);
        if (now.paysafe_card_payment_token !== paysafe_card_payment_token) throw new ChangedMeanwhile();
      }
      // Awaited, so that a failed update keeps the page open instead of leading back as if it had
      // been saved.
      if (order) await updateOrder(order, { paysafe_card_payment_token });
      // A new card arrives here from within the modal, so going back has to wait for the modals'
      // own steps.
      leaveAfterModals(goBack);
    });

  // The modal hands the new card's token to `payWith`, so no further Save is needed. With no cards
  // saved yet the new one becomes the default by itself; with two it does not.
  const [addCard] = useModal(NewPaymentMethodModal, {
    paysafeProfileId: information?.paysafe_profile_id,
    preferredLanguage: information?.preferred_language,
    isAutomaticallyDefault: !cards?.length,
    updateOrderPaymentToken: payWith,
  });

  // With an order at hand, a later error does not take the page away.
  if (!data && error) throw error;
  // Missing means an unusable id or an answer without an order. While the query is still loading
  // `data` is undefined, so nobody is sent away early. The message quotes the address as it was
  // typed, since there may be no id to name.
  if (isInFront && (id === undefined || (data && !order))) {
    return <MissingRecordRedirect to="orders" message={t("orders:notFound", { id: parameter })} />;
  }

  return (
    <ChildPageLayout
      id={`order-automatic-payment-method-${parameter}`}
      title={t("titles.modifyPaymentMethod")}
      backRoute="orders"
      loading={isLoading}
      footer={
        <FormFooterButtons
          loading={isLoading}
          next={{
            type: "button",
            // The test narrows the type as well; the button is disabled without a selected card
            // anyway.
            onClick: () => selectedCard && payWith(selectedCard.paymentToken),
            loading: isRunning,
            disabled: !selectedCard,
            children: t("common:save"),
          }}
          cancel={{ onClick: goBack, children: t("common:cancel") }}
        />
      }
    >
      <Resting isBusy={isRunning}>
        <Section>
          <ActionListButton icon={<CardIcon />} onClick={() => addCard()}>
            {t("addCreditCard")}
          </ActionListButton>
        </Section>
        {cards && cards.length > 0 && (
          <Section>
            <ListContainer>
              {putDefaultCardFirst(cards).map((card) => (
                <ListItem
                  key={card.id}
                  type="radio-button"
                  icon={<CreditCardProcessorIcon processor={card.cardType ?? "unknown"} />}
                  rightContent={card.defaultCardIndicator && <Tag type="success">{t("default")}</Tag>}
                  selected={card === selectedCard}
                  onClick={() => setChosenToken(card.paymentToken)}
                >
                  <PaymentCardLabel card={card} />
                </ListItem>
              ))}
            </ListContainer>
          </Section>
        )}
      </Resting>
    </ChildPageLayout>
  );
}
