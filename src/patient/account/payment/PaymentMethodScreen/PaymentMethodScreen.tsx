/*
 * Finds the card named in the address among the patient's cards and shows its settings. Saving and
 * removing each run as an action of their own, then adjust Apollo's cache and go back to the list.
 * Both use `isRemoved`, a look at the server's list, to tell a card that is gone from a request
 * that failed.
 */
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useToast } from "@/kit/actions/useToast";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { useReadNow } from "@/kit/data/useReadNow";
import { Checkbox } from "@/kit/fields/Checkbox";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MissingRecordPage } from "@/kit/notFound/MissingRecordPage";
import { Resting } from "@/kit/saving/Resting";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { Paragraph } from "@/kit/typography/Paragraph";
import {
  DeletePaymentMethodDocument,
  GetPaymentMethodsDocument,
  SetDefaultPaymentMethodDocument,
} from "../PaymentInformation.generated";
import { type PaymentCard, usePaymentInformation } from "../usePaymentInformation";
import { CardPicture } from "./CardPicture";
import { DeleteCardDialog } from "./DeleteCardDialog";

/** One saved card: makes it the default, or removes it. */
export function PaymentMethodScreen() {
  const { t } = useTranslation("paymentMethods");
  const { id } = useParams();
  const cards = usePaymentInformation({ throwsErrors: true })?.cards;
  // Undefined both while the cards are loading and when none has this id; the page for a missing
  // record tells the two apart by `loading`.
  const found = Array.isArray(cards) ? cards.find((one) => one.id === id) : undefined;
  // A card that was just removed stays in view until the page has left.
  const [card, setCard] = useState(found);
  // Setting state during rendering makes React render again at once with the newer card. The
  // comparison keeps that from looping, and `found &&` keeps the last card once it has vanished
  // from the list.
  if (found && found !== card) setCard(found);
  usePageTitle(t("cardSettings"));

  // The key gives each card its own state, so a ticked checkbox doesn't carry over to another
  // card.
  if (card) return <CardSettings key={card.id} card={card} cards={cards as PaymentCard[]} />;
  return (
    <MissingRecordPage
      id="payment-method-by-id"
      title={t("cardSettings")}
      to="payment-methods"
      label={t("titles.paymentMethods")}
      loading={!Array.isArray(cards)}
    />
  );
}

/** The default card stays until another one takes its place. */
function CardSettings({ card, cards }: { card: PaymentCard; cards: readonly PaymentCard[] }) {
  const { t } = useTranslation("paymentMethods");
  const goBack = useGoBack("payment-methods");
  // Only the starting value comes from the card; ticking the box changes nothing until it is
  // saved.
  const [isDefault, setIsDefault] = useState(card.defaultCardIndicator);
  const [isAsked, setIsAsked] = useState(false);
  const client = useApolloClient();
  const { showError } = useToast();
  const saving = useRunningAction();
  const deleting = useRunningAction();
  const [setDefault] = useMutation(SetDefaultPaymentMethodDocument);
  const [deleteCard] = useMutation(DeletePaymentMethodDocument);
  // True when no listed card has this id, which includes an empty list.
  const isRemoved = useReadNow(GetPaymentMethodsDocument, (data) =>
    data.get_paysafe_cards_for_patient.every(({ id }) => id !== card.id),
  );

  const save = () => {
    // Nothing was changed, so nothing is sent and the page stays. Beyond this line the box is
    // ticked, as the checkbox of a default card is disabled.
    if (isDefault === card.defaultCardIndicator) return;
    saving.runAction(
      async () => {
        const { data } = await setDefault({
          variables: { paysafe_card_id: card.id },
          // Moves the mark in the cache, since just one card may carry it. With Visa as the
          // default and Mastercard chosen, Visa gets false and Mastercard true.
          update: (cache, { data }) => {
            // No card was updated, so the old default keeps its mark.
            if (!data?.update_paysafe_card_by_pk) return;
            for (const one of cards) {
              cache.modify({
                id: cache.identify(one),
                fields: { defaultCardIndicator: () => one.id === card.id },
              });
            }
          },
        });
        if (!data?.update_paysafe_card_by_pk) {
          // An answer without a card has two readings. If the card is still listed, the change
          // failed and the action reports an error; if it is gone, the patient is told so and
          // still returns to the list.
          if (!(await isRemoved({}))) fail("No card has changed");
          showError(t("cardRemoved"));
        }
        goBack();
      },
      { messages: { error: t("changeError") } },
    );
  };

  const remove = () =>
    deleting.runAction(
      async () => {
        // The second function tells whether the card is gone already, so that a removal whose
        // answer got lost can still count as done.
        await sendOrFind(
          async () => {
            const { data } = await deleteCard({ variables: { paysafe_card_id: card.id } });
            return data?.delete_paysafe_card_by_pk ?? fail("No card was removed");
          },
          () => isRemoved({}),
        );
        // Evicting comes first: it drops the card's record, and `gc` then clears whatever nothing
        // refers to any more. Apollo leaves references to missing records out of the lists it
        // reads, so the card disappears there without a refetch.
        client.cache.evict({ id: client.cache.identify(card) });
        client.cache.gc();
        goBack();
      },
      { messages: { error: t("changeError") }, finally: () => setIsAsked(false) },
    );

  return (
    <ChildPageLayout
      id="payment-method-by-id"
      title={t("cardSettings")}
      backRoute="payment-methods"
      footer={
        <FormFooterButtons
          next={{
            type: "button",
            onClick: save,
            loading: saving.isRunning,
            disabled: card.defaultCardIndicator,
            children: t("actions.save"),
          }}
          cancel={{
            critical: true,
            // Only asks; `remove` runs once the dialog is confirmed. The button is disabled for
            // the default card and while either action runs, so saving and removing don't overlap.
            onClick: () => setIsAsked(true),
            disabled: card.defaultCardIndicator || saving.isRunning || deleting.isRunning,
            children: t("deleteCard"),
          }}
        />
      }
    >
      <Section>
        <CardPicture card={card} />
      </Section>
      <Resting isBusy={saving.isRunning}>
        <Section>
          <Checkbox
            name="default"
            label={t("setAsDefaultCardForFutureOrders")}
            checked={isDefault}
            disabled={card.defaultCardIndicator}
            onChange={(event) => setIsDefault(event.target.checked)}
          />
          {card.defaultCardIndicator && <Paragraph>{t("defaultCardStays")}</Paragraph>}
        </Section>
      </Resting>
      <DeleteCardDialog
        open={isAsked}
        dismiss={() => setIsAsked(false)}
        confirm={remove}
        isProcessing={deleting.isRunning}
      />
    </ChildPageLayout>
  );
}
