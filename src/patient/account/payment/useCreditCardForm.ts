/*
 * Runs the form for a new card: the hosted fields give a token, the token is stored as a card, and
 * the cached card list is read again. When storing fails in a way that may still have left a card
 * behind, the fresh list is compared with the cards known before the form was sent. Only if that
 * finds nothing does the patient see an error, either at a field or as a toast.
 */
import { useApolloClient } from "@apollo/client/react";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { findNewCard } from "@/domain/payment/findNewCard";
import { type CardFailure, type HostedField, readCardFailure } from "@/domain/payment/readCardFailure";
import { usePaysafeJs } from "@/domain/payment/usePaysafeJs";
import { useFailureToast } from "@/kit/actions/useFailureToast";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import {
  CreatePaymentMethodDocument,
  GetPaymentInformationDocument,
  GetPaymentMethodsDocument,
} from "./PaymentInformation.generated";
import { useKnownCards } from "./useKnownCards";

interface CreditCardFormValues {
  isDefault: boolean;
}

interface CreditCardFormOptions {
  paysafeProfileId?: string | null;
  preferredLanguage?: string;
  /** The new card becomes the default without being asked. */
  isAutomaticallyDefault: boolean;
}

/** Takes a new card and stores it with the payment service. `handleSubmit` gives it, or nothing when it was not taken. */
export function useCreditCardForm({
  paysafeProfileId,
  preferredLanguage,
  isAutomaticallyDefault,
}: CreditCardFormOptions) {
  const { t } = useTranslation("paymentMethods");
  const uid = useOwnUid();
  const client = useApolloClient();
  const refetch = useRefetch<PatientQuery>();
  const { showFailure, clearFailure } = useFailureToast();
  const { loaded, setupPaysafeJs, tokenize, cardBrand, isFieldEmpty } = usePaysafeJs();
  const [paysafeFieldErrors, setFieldErrors] = useState<CardFailure["fields"]>({});
  const form = useForm<CreditCardFormValues>({ defaultValues: { isDefault: false } });

  const knownCards = useKnownCards();
  // Nobody asks for the cards of somebody without a profile, who has none.
  const cards = knownCards ?? (paysafeProfileId === null ? [] : undefined);
  // This snapshot takes the first list that is known and then stays, although loadCards puts newer
  // lists into the cache. Without it the new card would already count as known and findStoredCard
  // could not tell it apart. While the profile id is undefined and no list is cached, it stays
  // undefined.
  const [cardsBefore, setCardsBefore] = useState(cards);
  if (cards && !cardsBefore) setCardsBefore(cards);

  const createCard = async (cardToken: string, isDefault: boolean) => {
    const { data } = await client.mutate({
      mutation: CreatePaymentMethodDocument,
      variables: { object: { cardToken, defaultCardIndicator: isDefault, paysafeProfileId, preferredLanguage } },
    });
    return data?.create_paysafe_card ?? fail("The card was not stored");
  };

  /** Lists read the cache only. A first card also gives the patient the profile under which cards are listed. */
  const loadCards = async () => {
    // Both reads go to the network and write the cache, from which useKnownCards and others take
    // their cards.
    await client.query({ query: GetPaymentInformationDocument, variables: { uid }, fetchPolicy: "network-only" });
    const { data } = await client.query({ query: GetPaymentMethodsDocument, fetchPolicy: "network-only" });
    await refetch("ProfileCompletion");
    return data?.get_paysafe_cards_for_patient;
  };

  /** The one of this form, which is there when an answer got lost, now or at the last try. */
  const findStoredCard = async () => {
    const saved = await loadCards();
    // Without a list from before, nothing can be called new, so the failure is told instead.
    return cardsBefore && saved && findNewCard(saved, cardsBefore);
  };

  // The first matching case wins: already stored, declined, no field named, then single fields. A
  // named field that is empty gets its own text, such as form.errors.cardNumber, and a filled one
  // gets form.errors.invalid.
  const tellFailure = ({ fields, isAlreadyStored, isDeclined, isAnswered }: CardFailure) => {
    const names = Object.keys(fields) as HostedField[];
    if (isAlreadyStored) return setFieldErrors({ cardNumber: t("form.errors.alreadyInUse") });
    if (isDeclined) return setFieldErrors({ cardNumber: t("form.errors.refused") });
    if (names.length === 0) return showFailure(t(isAnswered ? "form.errors.refused" : "form.errors.notSaved"));
    const tell = (name: HostedField) => t(isFieldEmpty(name) ? `form.errors.${name}` : "form.errors.invalid");
    setFieldErrors(Object.fromEntries(names.map((name) => [name, tell(name)])));
  };

  const handleSubmit = async ({ isDefault }: CreditCardFormValues) => {
    setFieldErrors({});
    clearFailure();
    try {
      const token = (await tokenize()) ?? fail("The card fields are not there yet");
      // An automatic default wins over the checkbox, which may still be false.
      const card = await createCard(token, isAutomaticallyDefault || isDefault);
      // The card is stored by now, so a failed reload is only reported and must not turn into a
      // failure of the form.
      await loadCards().catch(reportError);
      return card;
    } catch (error) {
      reportError(error);
      const failure = readCardFailure(error);
      // The lookup runs only when the failure leaves open whether the card was stored. If it is
      // found, the patient gets it as if all had gone well, and isn't led to enter it twice.
      const card = (failure.mayBeStored && (await findStoredCard().catch(reportError))) || undefined;
      if (!card) tellFailure(failure);
      return card;
    }
  };

  return { form, paysafeFieldErrors, cardBrand, handleSubmit, areFieldsLoaded: loaded, setupPaysafeJs };
}
