import { config_drug_property_enum } from "@/schema/generated/enumerations";

interface PackedMedication {
  drug?: {
    form?: string | null;
    drug_properties: readonly { drug_property?: config_drug_property_enum | null }[];
  } | null;
}

/** Whether a medication can go into packs by time of intake. */
export function isPackableMedication({ drug }: PackedMedication) {
  return (
    /COMPRIME|CAPSULE/.test(drug?.form ?? "") &&
    !drug?.drug_properties.some(({ drug_property }) => drug_property === config_drug_property_enum.NonPackable)
  );
}

export function isNotPackableMedication(medication: PackedMedication) {
  return !isPackableMedication(medication);
}
