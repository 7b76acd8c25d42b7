/*
 * Seeds consultations, follow-ups, bookings and survey results. Both the fixed set for a single
 * patient and the random set for the crowd go through addConsultation, which derives its dates
 * from an age in days and lets the caller override columns. Program codes are turned into ids
 * through the supplies, so the programs must have been added before. Renewals carry more than the
 * others: a care row and, in the crowd, pathologies and a survey.
 */
import { publicAddress } from "../ports";
import type { Patient } from "./addPatient";
import { moment } from "./days";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/**
 * The null stands for a consultation without a status and is as likely as each of the others. Two
 * of the six, FIRST_ATTEMPT and DONE, lead to a time of the first call.
 */
const contactStatuses = ["FIRST_ATTEMPT", "ISSUE_BOOKING", "BOOKING_SENT", "BOOKED", "DONE", null];
const pathologies = ["HYPERTENSION", "DIABETES", "ASTHMA", "MIGRAINE", "HYPOTHYROIDISM"];

/**
 * The named options steer addConsultation and are taken out before the row is built; what remains
 * is written as columns. The index signature lets a misspelled column compile, but Seeds.add then
 * throws.
 */
interface ConsultationOptions {
  /** Days since it was asked for. */
  age: number;
  isFormCompleted?: boolean;
  /**
   * Columns for the patient_care row. They are ignored unless the program is RX_RENEWAL.
   */
  care?: Record<string, unknown>;
  [column: string]: unknown;
}

export function addConsultation(
  seeds: Seeds,
  { programIds }: Supplies,
  accountUid: string,
  program: string,
  { age, isFormCompleted = true, care = {}, ...columns }: ConsultationOptions,
) {
  // Drawn here rather than left to Seeds.add because the same id also serves as form_id and ends
  // the form's address.
  const id = seeds.random.uuid();
  // Dates count from the age: at age 70 the consultation expired 40 days ago. A first call falls
  // on the day of the request, or two days later when the age divides by three, so age 3 gives
  // yesterday and age 4 gives four days ago. The caller's columns are spread last and replace any
  // of these values.
  const consultation = seeds.add("form_consultation", {
    id,
    account_uid: accountUid,
    program_id: programIds.get(program),
    form_id: id,
    form_fill_url: `${publicAddress("services")}/forms/${id}`,
    form_completed_at: isFormCompleted ? moment(-age, "14:20") : null,
    expires_at: moment(30 - age),
    created_at: moment(-age),
    // Most people are called on the same day.
    first_call_attempted_at: wasCalled(columns) ? moment(age % 3 === 0 ? 2 - age : -age, "17:00") : null,
    ...columns,
  });
  if (program === "RX_RENEWAL") seeds.add("patient_care", { form_consultation_id: id, ...care });
  // Puts the id back as drawn, since the type that Seeds.add answers with claims a number.
  return { ...consultation, id };
}

/**
 * Sees just the columns the caller passed. Without a contact_status the answer is false and the
 * time of the first call stays null.
 */
function wasCalled({ contact_status }: Record<string, unknown>) {
  return contact_status === "FIRST_ATTEMPT" || contact_status === "DONE";
}

/** One consultation and one follow-up in every state that a patient can find them in. */
export function addConsultationsOf(seeds: Seeds, supplies: Supplies, { uid }: Patient) {
  // The columns are merged into the options, which is how isFormCompleted gets through in the last
  // call below.
  const add = (program: string, age: number, columns: Record<string, unknown>) =>
    addConsultation(seeds, supplies, uid, program, { age, ...columns });
  add("COLD_SORES", 1, {});
  add("ALLERGIC_RHINITIS", 3, { prescription_status: "AWAITING_INFORMATION" });
  add("GASTROESOPHAGEAL_REFLUX", 4, { prescription_status: "READY_FOR_ANALYSIS" });
  add("URINARY_TRACT_INFECTION", 6, { prescription_status: "ISSUED", notification_last_updated_at: moment(-2) });
  add("MALARIA", 9, { prescription_status: "NOT_ISSUED" });
  add("HEMORRHOIDS", 12, { prescription_status: "NOT_APPLICABLE" });
  // Cancelled the day after it was requested: age 15, cancelled 14 days ago.
  add("MINOR_ACNE", 15, { cancelled_at: moment(-14) });
  add("VAGINITIS", 70, { prescription_status: "ISSUED", dismissed_by_patient: true });
  add("MENSTRUAL_CRAMPS", 100, { prescription_status: "NOT_ISSUED", dismissed_by_patient: true });
  add("QUIT_SMOKING", 2, { isFormCompleted: false });

  seeds.add("leomed_account", { account_uid: uid, leomed_subject_id: `LM-${uid}` });
  seeds.add("empego_account", { account_uid: uid, empego_patient_id: `EP-${uid}` });
  // The id is drawn first because the address and external_id repeat it. Created and sent share
  // one value, and columns come last so that each call can set its own state.
  const follow = (program: string, age: number, columns: Record<string, unknown>) => {
    const id = seeds.random.uuid();
    const url = `${publicAddress("services")}/follow-ups/${id}`;
    const created_at = moment(-age);
    seeds.add("follow_up", {
      id,
      account_uid: uid,
      external_id: id,
      program,
      url,
      created_at,
      sent_at: created_at,
      ...columns,
    });
  };
  follow("Hypertension", 2, { status: "DRAFT" });
  follow("Cholesterol", 8, { status: "ACTIVE", answered_at: moment(-6) });
  follow("Sleep", 30, { status: "COMPLETED", answered_at: moment(-28), completed_at: moment(-27) });
  follow("Weight", 40, { status: "DRAFT", cancelled_at: moment(-38) });
  // Keeps the rhythm of the "Sleep" entry: answered two days after creation, completed a day
  // later, here for an age of 90.
  const completed = { status: "COMPLETED", answered_at: moment(-88), completed_at: moment(-87) };
  follow("Flu season", 90, { ...completed, dismissed_by_patient: true });
}

/** Work for the pharmacists' lists: every program, every state of calls, prescription and care. */
export function addConsultationsOfCrowd(seeds: Seeds, supplies: Supplies, crowd: Patient[]) {
  const { random } = seeds;
  const programs = [...supplies.programIds.keys()];
  // Even indexes are renewals, which makes 65 of the 130. Two neighbours share an age, so indexes
  // 0 and 1 are one day old and 128 and 129 are 65 days old.
  for (let index = 0; index < 130; index += 1) {
    const account = random.pick(crowd);
    const isRenewal = index % 2 === 0;
    const age = 1 + Math.floor(index / 2);
    // Every third renewal has a booking: 0, 6, 12 and so on.
    const isBooked = isRenewal && index % 6 === 0;
    const consultation = addConsultation(
      seeds,
      supplies,
      account.uid,
      isRenewal ? "RX_RENEWAL" : random.pick(programs),
      {
        age,
        isFormCompleted: index % 7 !== 3,
        contact_status: random.pick(contactStatuses),
        prescription_status: random.pick([
          null,
          null,
          "AWAITING_INFORMATION",
          "READY_FOR_ANALYSIS",
          "ISSUED",
          "NOT_ISSUED",
        ]),
        asynchronous: random.pick([null, true, false]),
        note: index % 5 === 0 ? "À rappeler en fin de journée." : null,
        booking_event_id: isBooked ? addBooking(seeds, index) : null,
        care: {
          consultation_status: random.pick([null, "APPOINTMENT_MADE", "DONE", "NO_ANSWER", "DROP"]),
          transfer_status: random.pick([null, "PROCESSING", "AWAITING_CONFIRMATION", "COMPLETED", "EMPTY"]),
          prescription_status: random.pick([null, "NOT_APPLICABLE", "ISSUED"]),
          lab_status: random.pick([null, "ISSUED", "NONE", "TODO"]),
        },
      },
    );
    // An odd index may still draw RX_RENEWAL from the list and get its care row, but it stops
    // here, without pathologies or a survey.
    if (!isRenewal) continue;
    // Takes none, one or two pathologies; with none no row is added.
    for (const pathology of random.some(pathologies, random.below(3))) {
      seeds.add("patient_care_pathology", { patient_care_id: consultation.id, pathology });
    }
    // Added before the link below, which needs its id. Its address is that of the consultation's
    // own form.
    const survey = seeds.add("survey_result", {
      external_id: `survey-${index}`,
      survey_url: `${publicAddress("services")}/forms/${consultation.id}`,
      data: { pathologies: [] },
    });
    seeds.add("consultation_survey_result", { consultation_id: consultation.id, survey_result_id: survey.id });
  }
}

function addBooking(seeds: Seeds, index: number) {
  // Between one and five days ahead: index 6 gives two days. The end is made by replacing "15:00"
  // in this text, so the time passed here and the one replaced below must stay the same.
  const start = moment(1 + (index % 5), "15:00");
  return seeds.add("booking_event", {
    external_id: `invitee-${index}`,
    uri: `${publicAddress("services")}/booking/events/${index}/invitees/invitee-${index}`,
    data: { resource: { name: "Prise en charge", start_time: start, end_time: start.replace("15:00", "15:15") } },
  }).id;
}
