import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFamily } from "@/domain/clients/getFamily";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { useToast } from "@/kit/actions/useToast";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { config_patient_status_enum } from "@/schema/generated/enumerations";
import { comesByItself } from "../comesByItself";
import { MedicationDocument } from "../Medication.generated";
import { useShoppingCart } from "./CartProvider";
import type { CartItem } from "./storedCart";

/**
 * Returns what asks the family's file afresh and takes out of the cart, with a word about it, what can't be ordered by
 * hand any more. It answers nothing unless everything may stay, else whether it is as it was shown, and the open orders.
 */
export function useCartCheck() {
  const { t } = useTranslation("shoppingCart");
  const language = useLanguage();
  const uid = useOwnUid();
  const { featureFlags } = useRuntimeConfig();
  const cart = useShoppingCart()!;
  const { showError } = useToast();
  const readPatient = useReadNow(MedicationDocument, (data) => data.patient_by_pk);
  const nameItem = (item: CartItem) => getMedicationDisplay(item).getNameWithStrength(language);

  return async () => {
    const { items } = cart.getContent();
    if (Object.keys(items).length === 0) return;
    const patient = await readPatient({ uid });
    // Who has left the pharmacy is led to the way back by this answer.
    if (!patient || patient.status === config_patient_status_enum.Drop) return;

    const file = getFamily(patient).flatMap((person) => [...person.medication, ...person.auto_renew_medication]);
    const ownOrder = findOwnOrder(file, cart.readStored().unansweredLine);
    const findOrder = (item: CartItem) =>
      item.order_line_items_active_order.find(({ order }) => order?.id !== ownOrder)?.order?.id;
    const orderable = file.filter((item) => !comesByItself(item, featureFlags, ownOrder));
    const gone = cart.followFile(
      items,
      orderable.filter((item) => !findOrder(item)),
    );
    const isGone = ({ id }: CartItem) => gone.some((item) => item.id === id);
    const renewed = file.filter((item) => !orderable.includes(item) && isGone(item));
    const ordered = orderable.filter(isGone);
    const removed = gone.filter(({ id }) => ![...renewed, ...ordered].some((item) => item.id === id));
    if (renewed.length > 0) showError(t("nowRenewedByItself", { names: renewed.map(nameItem).join(", ") }));
    if (ordered.length > 0) {
      const names = ordered.map((item) => `${nameItem(item)} (#${findOrder(item)})`).join(", ");
      showError(t("alreadyOrdered", { names }));
    }
    if (removed.length > 0) showError(t("noLongerInFile", { names: removed.map(nameItem).join(", ") }));
    const isAsShown = orderable.every(
      (item) => !items[item.id] || describeItem(item) === describeItem(items[item.id]!),
    );
    // Another window may have ordered the cart meanwhile, or taken something out.
    const kept = cart.readStored().items;
    if (!Object.keys(items).every((id) => id in kept)) return;
    return { isAsShown, openOrders: patient.editable_active_orders };
  };
}

/**
 * The order that this very cart has made. Where its answer got lost, it is still to be confirmed, and what it holds may stay in
 * the cart.
 */
function findOwnOrder(file: readonly CartItem[], ownLine?: string) {
  const lines = file.flatMap((item) => item.order_line_items_active_order);
  return lines.find(({ id, order }) => id === ownLine && order?.status === "PENDING")?.order?.id;
}

/** What an order takes over from the file, and what to know before. */
function describeItem(item: CartItem) {
  const { drug, packaging, requested_quantity, schedule } = item;
  return JSON.stringify([drug?.id, packaging, requested_quantity, schedule, isCeased(item)]);
}

/** Checks the cart each time the page is opened or come back to. */
export function useCartCheckOnEntry() {
  useRefetchOnEntry(useCartCheck());
}
