/*
 * Offers the family's medication as checkboxes and writes the selection to the cart on saving. The
 * cart gives the initial ticks and the local choices override them, so closing without saving
 * leaves the cart as it was. Saving needs at least one ticked item.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getFamily } from "@/domain/clients/getFamily";
import { sortByName } from "@/domain/medication/sortByName";
import { Loader } from "@/kit/feedback/Loader";
import { FieldError } from "@/kit/fields/FieldError";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { comesByItself } from "../../medication/comesByItself";
import { useMedicationQuery } from "../../medication/useMedicationQuery";
import { OrderItemCheckboxRow } from "./OrderItemCheckboxRow";

interface OrderItemsModalProps {
  onClose: () => void;
}

/** Changes what is in the cart, from all that the family could order. */
export function OrderItemsModal({ onClose }: OrderItemsModalProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const { featureFlags } = useRuntimeConfig();
  const cart = useShoppingCart()!;
  const { data, error } = useMedicationQuery({ variables: { uid: useOwnUid() }, fetchPolicy: "cache-first" });
  const { items } = cart.getContent();
  /** Only what was changed here: another window may add to the cart meanwhile. */
  const [choices, setChoices] = useState<Record<number, boolean>>({});
  // An explicit false must win over the cart, hence ?? and not ||. With item 7 in the cart and
  // false stored for 7, it shows as unticked; an item without a stored choice follows the cart.
  const isChosen = (id: number) => choices[id] ?? id in items;

  if (!data && error) throw error;

  const patient = data?.patient_by_pk;
  // Runs before the data arrive as well, so getFamily has to accept a missing patient. What comes
  // by itself is left out of both medication lists.
  const people = getFamily(patient).map(({ medication, auto_renew_medication, ...person }) => ({
    ...person,
    orderable: [...medication, ...auto_renew_medication].filter((item) => !comesByItself(item, featureFlags)),
  }));
  const offered = people.flatMap(({ orderable }) => orderable);
  // Looks at offered items only: something in the cart that isn't offered here doesn't enable
  // saving, and saving doesn't remove it either.
  const isAnyChosen = offered.some(({ id }) => isChosen(id));

  const save = () => {
    // Goes through untouched items too, so addItem also meets items already in the cart and
    // removeItem some that aren't there. Both have to cope with that.
    for (const item of offered) {
      if (isChosen(item.id)) cart.addItem(item);
      else cart.removeItem(item);
    }
    onClose();
  };

  // One person's medication is sorted by name and has no heading; with several people, each list
  // keeps the order it came in.
  return (
    <FormModalLayout
      id="autonomous-order-items-modal"
      title={t("content.modifyMyOrder")}
      onSave={save}
      saveLabel={t("content.save")}
      isSaveDisabled={!isAnyChosen}
      onClose={onClose}
    >
      {!patient && <Loader />}
      {people.map(({ uid, orderable, ...person }) => (
        <Section key={uid} title={people.length > 1 && formatName(person)}>
          <ListContainer>
            {(people.length > 1 ? orderable : sortByName(orderable, language)).map((item) => (
              <OrderItemCheckboxRow
                key={item.id}
                medication={item}
                isSelected={isChosen(item.id)}
                onToggle={() => setChoices({ ...choices, [item.id]: !isChosen(item.id) })}
              />
            ))}
          </ListContainer>
        </Section>
      ))}
      {patient && !isAnyChosen && (
        <FieldError role="alert">
          {t("orderLineItemsModal.form.fields.selectedMedicationIds.errors.required")}
        </FieldError>
      )}
    </FormModalLayout>
  );
}
