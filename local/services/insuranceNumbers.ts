import type { Database } from "../database/database";
import type { Worker } from "./worker";

export const insuranceNumbers: Worker = {
  follows: ["patient", "public_insurance"],
  work: confirmInsuranceNumbers,
};

/**
 * The pharmacy's system confirms the number of a client whom it knows, once staff have accepted a health card with it:
 * anybody can sign up with somebody else's number.
 */
export async function confirmInsuranceNumbers(query: Database["query"]) {
  await query(
    `update patient set confirmed_insurance_number = health_insurance_number
     where pms_external_id is not null and confirmed_insurance_number is distinct from health_insurance_number
       and exists (
         select from public_insurance card
         where card.patient_uid = patient.uid and card.status = 'ACCEPTED'
           and card.health_insurance_number = patient.health_insurance_number
       )`,
  );
}
