import { useApolloClient } from "@apollo/client/react";
import { useEffect, useEffectEvent } from "react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFamily } from "@/domain/clients/getFamily";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { useToast } from "@/kit/actions/useToast";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { divideMedication } from "../divideMedication";
import { MedicationDocument } from "../Medication.generated";
import { useShoppingCart } from "./CartProvider";
import { type CartItem, readStoredItems } from "./storedCart";

/**
 * Returns what asks the family's file afresh and takes out of the cart, with a word about it, what can't be ordered by
 * hand any more. It answers whether everything may stay, and whether it is as it was shown.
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
    const unchanged = { isAllThere: true, isAsShown: true };
    if (Object.keys(items).length === 0) return unchanged;
    // An answer that is kept may be older than the cart.
    const { data } = await client.query({
      query: MedicationDocument,
      variables: { uid },
      fetchPolicy: "network-only",
    });
    if (!data?.patient_by_pk) return unchanged;

    const file = getFamily(data.patient_by_pk).map((person) => divideMedication(person, featureFlags));
    const orderable = file.flatMap((person) => person.orderable);
    const gone = cart.followFile(items, orderable);
    const renewedIds = file.flatMap(({ renewed }) => renewed).map(({ id }) => id);
    const renewed = gone.filter(({ id }) => renewedIds.includes(id));
    const removed = gone.filter((item) => !renewed.includes(item));
    if (renewed.length > 0) showError(t("nowRenewedByItself", { names: nameAll(renewed) }));
    if (removed.length > 0) showError(t("noLongerInFile", { names: nameAll(removed) }));
    const isAsShown = orderable.every(
      (item) => !items[item.id] || describeItem(item) === describeItem(items[item.id]!),
    );
    // Another window may have ordered the cart meanwhile, or taken something out.
    const kept = readStoredItems();
    return { isAllThere: Object.keys(items).every((id) => id in kept), isAsShown };
  };
}

/** What an order takes over from the file, and what to know before. */
function describeItem(item: CartItem) {
  const { drug, packaging, requested_quantity, schedule } = item;
  return JSON.stringify([drug?.id, packaging, requested_quantity, schedule, isCeased(item)]);
}

/** Checks the cart each time the page is opened or come back to. */
export function useCartCheckOnEntry() {
  const checkCart = useCartCheck();
  const checkFirst = useEffectEvent(() => void checkCart().catch(reportError));
  useEffect(() => checkFirst(), []);
  useRefetchOnEntry(checkCart);
}
