/*
 * Lists the patient's cards with the default one first, and leads to each card's settings, to a
 * modal for a new card and to the consent to automatic payments. Everything shown derives from one
 * read of the payment information, which also supplies the modal's options. What appears depends
 * on whether there are cards and whether consent was given.
 */
import { useTranslation } from "react-i18next";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { putDefaultCardFirst } from "@/domain/payment/putDefaultCardFirst";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";
import { Tag } from "@/kit/feedback/Tag";
import { CardIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useModal } from "@/kit/modals/useModal";
import { PaymentCardLabel } from "../PaymentCardLabel";
import { type PaymentCard, usePaymentInformation } from "../usePaymentInformation";

/**
 * The modal's code is imported on demand, so that it doesn't weigh on the list itself.
 */
const NewPaymentMethodModal = lazyModal(async () => (await import("../NewPaymentMethodModal")).NewPaymentMethodModal);

/** The patient's saved cards, and whether orders are paid by themselves. */
export function PaymentMethodsScreen() {
  const { t } = useTranslation("paymentMethods");
  const information = usePaymentInformation({ throwsErrors: true });
  // Anything but an array counts as not loaded yet, which keeps the page in its loading state. An
  // empty array is a real answer and leads to the empty state.
  const cards = Array.isArray(information?.cards) ? information.cards : undefined;
  const isPaidByItself = information?.has_consented_to_automatic_payments;
  usePageTitle(t("titles.paymentMethods"));
  // The first card becomes the default without being asked about: no cards give true, one or more
  // give false. Cards that aren't loaded give true as well, but the buttons that open the modal
  // don't show until they are.
  const [addCard] = useModal(NewPaymentMethodModal, {
    paysafeProfileId: information?.paysafe_profile_id,
    preferredLanguage: information?.preferred_language,
    isAutomaticallyDefault: !cards?.length,
  });

  // Without cards the link to the consent shows only if that is switched on, so that it can still
  // be switched off. With at least one card it shows either way, and the empty state gives way to
  // the list.
  return (
    <ChildPageLayout id="payment-methods" title={t("titles.paymentMethods")} backRoute="account" loading={!cards}>
      {cards && cards.length > 0 && (
        <>
          <Section>
            <ActionListButton icon={<CardIcon />} onClick={() => addCard()}>
              {t("titles.addCreditCard")}
            </ActionListButton>
          </Section>
          <Section>
            <CardList cards={cards} />
          </Section>
        </>
      )}
      {cards && (cards.length > 0 || isPaidByItself) && (
        <Section>
          <ListContainer>
            <ListItem type="localized-link" to="automatic-payments-consent">
              <span>{t("titles.automaticPaymentsConsent")}</span>
              <span>{t(isPaidByItself ? "status.enabled" : "status.disabled")}</span>
            </ListItem>
          </ListContainer>
        </Section>
      )}
      {cards?.length === 0 && (
        <IllustratedEmptyState title={t("looksEmpty")} text={t("paymentMethodsWillAppearHere")}>
          <Button type="button" primary onClick={() => addCard()}>
            {t("titles.addCreditCard")}
          </Button>
        </IllustratedEmptyState>
      )}
      {cards && cards.length > 0 && (
        <Section>
          <Notice icon="question" title={t("titles.howToUpdateACreditCard")}>
            {t("updateCreditCardInstruction", { formTitle: t("titles.addCreditCard") })}
          </Notice>
        </Section>
      )}
    </ChildPageLayout>
  );
}

/**
 * Each row links to the settings of its card by id, and only the default card carries a tag.
 */
function CardList({ cards }: { cards: readonly PaymentCard[] }) {
  // The tag's word "default" is taken from the texts for delivery addresses.
  const { t } = useTranslation("deliveryAddresses");
  return (
    <ListContainer>
      {putDefaultCardFirst(cards).map((card) => (
        <ListItem
          key={card.id}
          type="localized-link"
          to="payment-method-by-id"
          params={{ id: card.id }}
          icon={<CreditCardProcessorIcon processor={card.cardType ?? "unknown"} />}
          rightContent={card.defaultCardIndicator && <Tag type="success">{t("default")}</Tag>}
        >
          <PaymentCardLabel card={card} />
        </ListItem>
      ))}
    </ListContainer>
  );
}
