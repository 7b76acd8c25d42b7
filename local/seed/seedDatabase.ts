/*
 * Makes up the rows of the demo pharmacy and then stores them in one transaction. The add
 * functions all share one Seeds object and get no database; what several of them need travels in
 * Supplies, and the people that some return are handed to those that build on them. The order of
 * calls therefore matters: supplies come first, then people, then what belongs to them. Once the
 * rows are written, a few statements finish what depends on stored rows.
 */
import { dictionary } from "@/schema/dictionary/dictionary";
import type { Database } from "../database/database";
import { confirmInsuranceNumbers } from "../services/insuranceNumbers";
import { createCardToken, storeCard } from "../services/paymentService";
import { addConsultationPrograms } from "./addConsultationPrograms";
import { addConsultationsOf, addConsultationsOfCrowd } from "./addConsultations";
import { addCrowd } from "./addCrowd";
import { addDemoPatients, addOrdersOfResidence } from "./addDemoPatients";
import { addDrugForms, addDrugs } from "./addDrugs";
import { addFamily } from "./addFamily";
import { addFaxes } from "./addFaxes";
import { addHealthLists } from "./addHealthLists";
import { addInsurance } from "./addInsurance";
import { addLeads } from "./addLeads";
import { addPrescribers } from "./addMedication";
import { addNotifications } from "./addNotifications";
import { addOrder } from "./addOrder";
import type { Patient } from "./addPatient";
import { addPayingPatient } from "./addPayingPatient";
import { addPlaces } from "./addPlaces";
import { addPriceQuotes } from "./addPriceQuotes";
import { addRenewalSchedules } from "./addRenewalSchedules";
import { addRequests } from "./addRequests";
import { addShipping } from "./addShipping";
import { addStaff } from "./addStaff";
import { addUnusualPeople } from "./addUnusualPeople";
import { deliveryDay } from "./days";
import { everydayDrugs } from "./everydayDrugs";
import { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/** Fills an empty database with a pharmacy that has been at work for a while. */
export async function seedDatabase(database: Database) {
  const seeds = new Seeds();
  const renewalCode = addRenewalSchedules(seeds);
  const lockers = addShipping(seeds, dictionary.enumerations.get("config_shipment_rate_code_enum") ?? []);
  // Kept in a variable because drugs are added twice, here for the supplies and once more at the
  // end with the everyday ones.
  const drugForms = addDrugForms(seeds);
  const supplies: Supplies = {
    renewalCode,
    lockers,
    drugs: addDrugs(seeds, drugForms),
    programIds: addConsultationPrograms(seeds),
    health: addHealthLists(seeds),
    prescriberIds: addPrescribers(seeds),
    pharmacyIds: addPlaces(seeds),
  };
  addStaff(seeds);
  // Camille and what she shares are needed again below, for insurance, requests, consultations and
  // the large invoice.
  const { camille, shared } = addFamily(seeds, supplies);
  const residence = addDemoPatients(seeds, supplies);
  // The crowd must exist before the leads, insurance, requests, consultations, faxes and quotes
  // that are spread over it.
  const crowd = addCrowd(seeds, supplies);
  addLeads(seeds, crowd);
  addInsurance(seeds, camille, crowd);
  addRequests(seeds, supplies, camille, crowd);
  addConsultationsOf(seeds, supplies, camille);
  addConsultationsOfCrowd(seeds, supplies, crowd);
  addFaxes(seeds, crowd);
  addPriceQuotes(seeds, supplies, crowd);
  addNotifications(seeds);
  // An invoice with everything on it: two patients, taxes and a correction.
  addOrder(seeds, camille, shared, "delivered", { arrival: deliveryDay(-130), adjustment: -250 });
  addOrdersOfResidence(seeds, supplies, residence);
  const julien = addPayingPatient(seeds, supplies);
  addUnusualPeople(seeds, supplies, julien);
  // After all others, who would get other medicine with it.
  addDrugs(seeds, drugForms, everydayDrugs, supplies.drugs);
  // The first use of the database. One transaction for everything, so that a failure halfway
  // leaves no half-filled pharmacy.
  await database.transaction(async (query) => {
    // Has to come before the statements below, which change or look up the rows it stores.
    await seeds.write(query);
    // Concerns only lines whose order has a renewal_of; the lines of other orders keep what they
    // were written with.
    await query(
      `update order_line_item set is_chosen = false from "order" where "order".id = order_id and renewal_of is not null`,
    );
    // Nothing is left to do for the outside services.
    await confirmInsuranceNumbers(query);
    // The cards must be stored before the next statement, which looks for the default one among
    // them.
    for (const patient of [camille, julien]) await saveCards(query, patient);
    // Builds the token from the id of Julien's default card: an id of 7 would give "card.7".
    // Without a default card the token would become null, and with two of them the statement would
    // fail.
    await query(
      `update "order" set paysafe_card_payment_token = (select 'card.' || id from payment.card where profile_id = $2 and is_default)
       where patient_uid = $1 and status in ('PENDING', 'CONFIRMED')`,
      [julien.uid, julien.paysafe_profile_id],
    );
    // Comes last and in the same transaction, so this row is there only together with the complete
    // demo.
    await query("insert into demo.made default values");
  });
}

/**
 * Gives the patient two cards. The patient must have a payment profile: String would turn a
 * missing id into the text "null" or "undefined" instead of failing.
 */
async function saveCards(query: Database["query"], { first_name, last_name, paysafe_profile_id }: Patient) {
  const holderName = `${first_name} ${last_name}`;
  for (const card of [
    { cardBin: "411111", lastDigits: "1111", cardType: "VI" as const, month: 12, year: 2031 },
    { cardBin: "555555", lastDigits: "4444", cardType: "MC" as const, month: 4, year: 2030 },
  ]) {
    await storeCard(query, { profileId: String(paysafe_profile_id), cardToken: createCardToken(card), holderName });
  }
}
