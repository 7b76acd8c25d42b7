/*
 * Lets the patient switch medications of the whole family on or off for one order and saves the
 * difference. The query supplies what can be chosen, while `choices` lays the patient's toggles
 * over the `lineItems` prop. Saving reads the data anew and runs its checks in a fixed order: an
 * order confirmed meanwhile closes the dialog, a medication found in other orders opens a
 * question, and one that has vanished raises an error. Only after that are the changes worked out
 * and written in one mutation, and the order is refetched before the dialog closes.
 */
import { useMutation, useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getFamily } from "@/domain/clients/getFamily";
import { sortByName } from "@/domain/medication/sortByName";
import { useOtherOrders } from "@/domain/medication/useOtherOrders";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { Notice } from "@/kit/feedback/Notice";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { Dialog } from "@/kit/modals/Dialog";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { isOrderConfirmed } from "../../../delivery/isOrderConfirmed";
import { useConfirmedNotice } from "../../../delivery/useConfirmedNotice";
import type { OrderContextValue } from "../OrderContext";
import type { SingleOrder } from "../SingleOrder";
import { LineItemsMedicationRow } from "./LineItemsMedicationRow";
import { isOrdered, listLineItemChanges, type MedicationChoices } from "./listLineItemChanges";
import { OrderableMedicationDocument } from "./OrderableMedication.generated";
import { UpdateOrderLineItemsDocument } from "./UpdateOrderLineItems.generated";

interface OrderLineItemsModalProps extends Pick<OrderContextValue, "refetch"> {
  orderId: number;
  status: SingleOrder["status"];
  lineItems: SingleOrder["line_items"];
  onClose: () => void;
}

/** Chooses what the order holds, out of all that the family takes. */
export function OrderLineItemsModal({ orderId, status, lineItems, refetch, onClose }: OrderLineItemsModalProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const uid = useOwnUid();
  const {
    data,
    error,
    refetch: readNow,
  } = useQuery(OrderableMedicationDocument, {
    variables: { uid, orderId },
  });
  const { runAction, isRunning } = useRunningAction();
  const [updateLineItems] = useMutation(UpdateOrderLineItemsDocument);
  /** Only what the patient has changed here: staff may change the order meanwhile. */
  const [choices, setChoices] = useState<MedicationChoices>({});
  // Keeps the status of the first render, while the prop goes on following the order. Comparing
  // against it tells whether the order moved on while the dialog was open.
  const [seenStatus] = useState(status);
  const tellThatItIsConfirmed = useConfirmedNotice();
  const findOtherOrders = useOtherOrders((id) => `#${id}`);
  /** What other orders hold of what was chosen, while the patient is asked about it. */
  const [orderedTwice, setOrderedTwice] = useState("");

  // An error is thrown only while there is nothing to show; once there is data, the list stays.
  if (!data && error) throw error;

  const owner = data?.patient_by_pk;
  // Members without medication would give empty sections. The filtered count also decides about
  // titles: if one person is left, the section carries no name.
  const people = getFamily(owner).filter(({ medication }) => medication.length > 0);

  // Switching an ordered medication off and on again leaves `true` in `choices`, yet it is no
  // addition, hence the second condition.
  const isAdded = (id: number) => choices[id] && !isOrdered(lineItems, id);
  // `accepted` holds the names that the patient has agreed to order twice. On the first press it
  // is empty, so a result of "A" opens the question; its button calls this again with "A", which
  // then matches and lets the save go on. Should the search give "A, B" by then, the patient is
  // asked again.
  const save = (accepted = "") => {
    setOrderedTwice("");
    return runAction(async () => {
      const added = people.flatMap(({ medication }) => medication.map(({ id }) => id).filter(isAdded));
      // Staff may have changed since how it is to come, or taken it off the file.
      const [{ data: now }, names] = await Promise.all([readNow(), findOtherOrders(orderId, added)]);
      const order = now?.order_by_pk;
      // Comes before the question about other orders, since nothing is to be written any more. An
      // order whose status is still the one seen at opening passes.
      if (order && order.status !== seenStatus && isOrderConfirmed(order)) {
        tellThatItIsConfirmed();
        return onClose();
      }
      if (names && names !== accepted) return setOrderedTwice(names);
      const offered = getFamily(now?.patient_by_pk).flatMap(({ medication }) => medication);
      // Without this check a chosen medication that is no longer offered would be dropped
      // silently, because new lines are built from `offered` alone. Removals don't need it: they
      // are taken from `lineItems`.
      const isGone = ({ id }: { id: number }) => choices[id] && !offered.some((item) => item.id === id);
      if (people.some(({ medication }) => medication.some(isGone))) throw new ChangedMeanwhile();

      // `offered` comes from the read just made, so new lines carry the current quantity,
      // packaging and schedule and not those drawn earlier.
      const changes = listLineItemChanges({ orderId, lineItems, offered, choices });
      const { data: changed } = await updateLineItems({ variables: changes, context: { isHarmlessTwice: true } });
      // With one removal and two additions the answer must report 1 affected row and 2 returned
      // lines. A part that is absent from the answer gives `undefined`, which differs even from 0
      // and so counts as a failure too.
      if (
        changed?.update_order_line_item?.affected_rows !== changes.lineItemsToDelete.length ||
        changed.insert_order_line_item?.returning.length !== changes.lineItemsToCreate.length
      ) {
        throw new Error("The order's content was not changed");
      }
      // Awaited before closing, so that the page behind has the new content when the dialog goes.
      await refetch();
      onClose();
    });
  };

  // Needs `??` and not `||`: a choice of `false` has to win over a line that the order still
  // holds.
  const isSelected = (id: number) => choices[id] ?? isOrdered(lineItems, id);

  return (
    <>
      <FormModalLayout
        id="order-items-modal"
        title={t("content.modifyMyOrder")}
        onSave={() => save()}
        saveLabel={t("content.save")}
        isSaving={isRunning}
        isSaveDisabled={!data}
        loading={!data}
        onClose={onClose}
      >
        {people.map(({ uid, medication, ...person }) => (
          <Section key={uid} title={people.length > 1 && formatName(person)}>
            <ListContainer>
              {sortByName(medication, language).map((item) => (
                <LineItemsMedicationRow
                  key={item.id}
                  medication={item}
                  isSelected={isSelected(item.id)}
                  onToggle={() => setChoices({ ...choices, [item.id]: !isSelected(item.id) })}
                />
              ))}
            </ListContainer>
          </Section>
        ))}
        <Notice icon="add" title={t("content.needAnythingElse")}>
          {t("content.youCanAddItemsInNotes")}
        </Notice>
      </FormModalLayout>
      <Dialog
        open={orderedTwice !== ""}
        title={t("content.alreadyOrdered.title")}
        onClose={() => setOrderedTwice("")}
        buttons={[
          <TextButton key="cancel" color="secondary" onClick={() => setOrderedTwice("")}>
            {t("common:cancel")}
          </TextButton>,
          <TextButton key="save" onClick={() => save(orderedTwice)}>
            {t("content.save")}
          </TextButton>,
        ]}
      >
        {t("content.alreadyOrdered.text", { names: orderedTwice })}
      </Dialog>
    </>
  );
}
