/*
 * Splits the items of one renewal request by the person they are for and shows a group for each:
 * first the patient who holds the main account, then the dependents in the order given.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import {
  getOwner,
  getRelationship,
  type RenewalDependent,
  type RenewalItem,
  type RenewalRequest,
} from "./getRenewalPeople";
import { RenewalItemsGroup } from "./RenewalItemsGroup";

interface RenewalItemsByPatientProps {
  patient: RenewalRequest["patient"];
  dependents: RenewalDependent[];
  prescriptionRenewalRequestItems: readonly RenewalItem[];
}

/** What is to be renewed, person by person. */
export function RenewalItemsByPatient({
  patient,
  dependents,
  prescriptionRenewalRequestItems: items,
}: RenewalItemsByPatientProps) {
  const { t } = useTranslation(["adminCommon", "family"]);
  // Owners are matched by uid, so an item shows only if its owner is the patient or one of the
  // dependents. The patient's group is left out when empty, while a dependent keeps theirs even
  // without items.
  const getItems = (uid: string) => items.filter((item) => getOwner(item).uid === uid);
  const ownItems = getItems(patient.uid);

  return (
    <div>
      {ownItems.length > 0 && (
        <RenewalItemsGroup fullName={formatName(patient)} role={t("adminCommon:mainAccount")} items={ownItems} />
      )}
      {dependents.map((dependent) => (
        <RenewalItemsGroup
          key={dependent.uid}
          fullName={formatName(dependent)}
          role={t(`family:relationshipType.${getRelationship(dependent)}`)}
          items={getItems(dependent.uid)}
        />
      ))}
    </div>
  );
}
