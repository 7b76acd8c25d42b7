import { config_drug_property_enum, config_medication_packaging_enum } from "@/schema/generated/enumerations";

interface PackedMedication {
  packaging?: config_medication_packaging_enum | null;
  drug?: {
    form?: string | null;
    drug_properties: readonly { drug_property?: config_drug_property_enum | null }[];
  } | null;
}

/** Whether a medication can go into packs by time of intake. The pharmacist has put some there that patients couldn't. */
export function isPackableMedication({ packaging, drug }: PackedMedication) {
  if (packaging === config_medication_packaging_enum.Dose) return true;
  return (
    /COMPRIME|CAPSULE/.test(drug?.form ?? "") &&
    !drug?.drug_properties.some(({ drug_property }) => drug_property === config_drug_property_enum.NonPackable)
  );
}

export function isNotPackableMedication(medication: PackedMedication) {
  return !isPackableMedication(medication);
}
