import { useApolloClient } from "@apollo/client/react";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { type CardFailure, type HostedField, readCardFailure } from "@/domain/payment/readCardFailure";
import { usePaysafeJs } from "@/domain/payment/usePaysafeJs";
import { useToast } from "@/kit/actions/useToast";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import {
  CreatePaymentMethodDocument,
  GetPaymentInformationDocument,
  GetPaymentMethodsDocument,
} from "./PaymentInformation.generated";

interface CreditCardFormValues {
  isDefault: boolean;
}

interface CreditCardFormOptions {
  paysafeProfileId?: string | null;
  preferredLanguage?: string;
  /** The new card becomes the default without being asked. */
  isAutomaticallyDefault: boolean;
}

/** Takes a new card and stores it with the payment service. `handleSubmit` gives nothing when there is no new card. */
export function useCreditCardForm({
  paysafeProfileId,
  preferredLanguage,
  isAutomaticallyDefault,
}: CreditCardFormOptions) {
  const { t } = useTranslation("paymentMethods");
  const uid = useOwnUid();
  const client = useApolloClient();
  const refetch = useRefetch<PatientQuery>();
  const { showError } = useToast();
  const { loaded, setupPaysafeJs, tokenize, cardBrand, isFieldEmpty } = usePaysafeJs();
  const [paysafeFieldErrors, setFieldErrors] = useState<CardFailure["fields"]>({});
  const form = useForm<CreditCardFormValues>({ defaultValues: { isDefault: false } });

  const createCard = async (cardToken: string, isDefault: boolean) => {
    const { data } = await client.mutate({
      mutation: CreatePaymentMethodDocument,
      variables: { object: { cardToken, defaultCardIndicator: isDefault, paysafeProfileId, preferredLanguage } },
    });
    return data ?? undefined;
  };

  /** Lists read the cache only. A first card also gives the patient the profile under which cards are listed. */
  const showNewCard = async () => {
    await client.query({ query: GetPaymentInformationDocument, variables: { uid }, fetchPolicy: "network-only" });
    await client.query({ query: GetPaymentMethodsDocument, fetchPolicy: "network-only" });
    await refetch("ProfileCompletion");
  };

  const handleSubmit = async ({ isDefault }: CreditCardFormValues) => {
    setFieldErrors({});
    try {
      const token = await tokenize();
      if (!token) throw new Error("The card fields are not there yet");
      const created = await createCard(token, isAutomaticallyDefault || isDefault);
      await showNewCard().catch(reportError);
      return created;
    } catch (error) {
      const { fields, isAlreadyStored } = readCardFailure(error);
      if (isAlreadyStored) setFieldErrors({ cardNumber: t("form.errors.alreadyInUse") });
      else if (Object.keys(fields).length > 0) {
        const names = Object.keys(fields) as HostedField[];
        const tell = (name: HostedField) => t(isFieldEmpty(name) ? `form.errors.${name}` : "form.errors.invalid");
        setFieldErrors(Object.fromEntries(names.map((name) => [name, tell(name)])));
      } else {
        reportError(error);
        showError(t("form.errors.refused"));
      }
      return undefined;
    }
  };

  return { form, paysafeFieldErrors, cardBrand, handleSubmit, areFieldsLoaded: loaded, setupPaysafeJs };
}
