import { useApolloClient } from "@apollo/client/react";
import { useEffect, useEffectEvent } from "react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFamily } from "@/domain/clients/getFamily";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { useToast } from "@/kit/actions/useToast";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { divideMedication } from "../divideMedication";
import { MedicationDocument } from "../Medication.generated";
import { useShoppingCart } from "./CartProvider";
import type { CartItem } from "./storedCart";

/**
 * Returns what asks the family's file afresh and takes out of the cart, with a word about it, what can't be ordered by
 * hand any more. It answers whether everything may stay.
 */
export function useCartCheck() {
  const { t } = useTranslation("shoppingCart");
  const language = useLanguage();
  const client = useApolloClient();
  const uid = useOwnUid();
  const { featureFlags } = useRuntimeConfig();
  const cart = useShoppingCart()!;
  const { showError } = useToast();
  const nameAll = (items: CartItem[]) =>
    items.map((item) => getMedicationDisplay(item).getNameWithStrength(language)).join(", ");

  return async () => {
    const { items } = cart.getContent();
    if (Object.keys(items).length === 0) return true;
    // An answer that is kept may be older than the cart.
    const { data } = await client.query({
      query: MedicationDocument,
      variables: { uid },
      fetchPolicy: "network-only",
    });
    if (!data?.patient_by_pk) return true;

    const file = getFamily(data.patient_by_pk).map((person) => divideMedication(person, featureFlags));
    const gone = cart.followFile(
      items,
      file.flatMap(({ orderable }) => orderable),
    );
    const renewedIds = file.flatMap(({ renewed }) => renewed).map(({ id }) => id);
    const renewed = gone.filter(({ id }) => renewedIds.includes(id));
    const removed = gone.filter((item) => !renewed.includes(item));
    if (renewed.length > 0) showError(t("nowRenewedByItself", { names: nameAll(renewed) }));
    if (removed.length > 0) showError(t("noLongerInFile", { names: nameAll(removed) }));
    return gone.length === 0;
  };
}

/** Checks the cart each time the page is opened or come back to. */
export function useCartCheckOnEntry() {
  const checkCart = useCartCheck();
  const checkFirst = useEffectEvent(() => void checkCart().catch(reportError));
  useEffect(() => checkFirst(), []);
  useRefetchOnEntry(checkCart);
}
