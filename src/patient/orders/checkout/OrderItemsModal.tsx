import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getFamily } from "@/domain/clients/getFamily";
import { Loader } from "@/kit/feedback/Loader";
import { FieldError } from "@/kit/fields/FieldError";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { useMedicationQuery } from "../../medication/useMedicationQuery";
import { sortByName } from "../sortByName";
import { OrderItemCheckboxRow } from "./OrderItemCheckboxRow";

interface OrderItemsModalProps {
  onClose: () => void;
}

/** Changes what is in the cart, from all that the family could order. */
export function OrderItemsModal({ onClose }: OrderItemsModalProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const cart = useShoppingCart()!;
  const { data, error } = useMedicationQuery({ variables: { uid: useOwnUid() }, fetchPolicy: "cache-first" });
  const { items } = cart.getContent();
  /** Only what was changed here: another window may add to the cart meanwhile. */
  const [choices, setChoices] = useState<Record<number, boolean>>({});
  const isChosen = (id: number) => choices[id] ?? id in items;

  if (!data && error) throw error;

  const patient = data?.patient_by_pk;
  const people = getFamily(patient);
  const chosen = people.flatMap(({ medication }) => medication).filter(({ id }) => isChosen(id));

  const save = () => {
    for (const item of Object.values(items)) cart.removeItem(item);
    for (const item of chosen) cart.addItem(item);
    onClose();
  };

  return (
    <FormModalLayout
      id="autonomous-order-items-modal"
      title={t("content.modifyMyOrder")}
      onSave={save}
      saveLabel={t("content.save")}
      isSaveDisabled={chosen.length === 0}
      onClose={onClose}
    >
      {!patient && <Loader />}
      {people.map(({ uid, medication, ...person }) => (
        <Section key={uid} title={people.length > 1 && formatName(person)}>
          <ListContainer>
            {(people.length > 1 ? medication : sortByName(medication, language)).map((item) => (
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
      {patient && chosen.length === 0 && (
        <FieldError role="alert">
          {t("orderLineItemsModal.form.fields.selectedMedicationIds.errors.required")}
        </FieldError>
      )}
    </FormModalLayout>
  );
}
