/** Conditions that several tables share; `rights.ts` explains the names in them. */

export const ofFamily = "t.patient_uid = any (@family)";
export const ofOpenFamily = "t.patient_uid = any (@openFamily)";
export const mine = "t.patient_uid = @me";
export const ofOpenMedication = "t.medication_id in (select id from medication where patient_uid = any (@openFamily))";
