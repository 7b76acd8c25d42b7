import type { MedicationByIdQuery } from "./MedicationDetailsSidebar.generated";

/** A medication with all that its panel shows. */
export type DetailedMedication = NonNullable<MedicationByIdQuery["medication_by_pk"]>;
