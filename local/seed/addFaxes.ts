/*
 * Seeds 130 faxes, four a day going back from yesterday, for random patients of the crowd.
 * Direction, provider and status all follow from the index by remainders, so the mix is the same
 * on each run, while patient, number and type are drawn at random.
 */
import { dictionary } from "@/schema/dictionary/dictionary";
import type { Patient } from "./addPatient";
import { moment } from "./days";
import type { Seeds } from "./Seeds";

/** Received and sent faxes of all three providers, in every state. */
export function addFaxes(seeds: Seeds, crowd: Patient[]) {
  const { random } = seeds;
  const types = dictionary.enumerations.get("config_fax_type_enum") ?? [];
  // The oldest first, as they came in.
  for (let index = 129; index >= 0; index -= 1) {
    // Counting down, the hour goes up within a day: index 3 is yesterday at 11:12, index 0
    // yesterday at 20:12, and index 129 lies 33 days back at 17:12.
    const created_at = moment(-1 - Math.floor(index / 4), `${20 - 3 * (index % 4)}:12`);
    const account = random.pick(crowd);
    const number = `+1${random.pick(["514", "450", "418"])}555${random.digits(4)}`;
    // The third case has no provider id at all.
    const provider = [{ hellofax_guid: `hello-${index}` }, { srfax_guid: `sr-${index}` }, {}][index % 3];
    const type = random.pick(types);
    if (index % 4 === 3) {
      // The shift numbers the days, so the state changes from day to day: index 11 gives 2, a
      // failed fax, which also gets an error in its properties.
      const outbound_send_status = ["SENT", "SENT", "FAILED", "PENDING"][(index >> 2) % 4];
      seeds.add("fax", {
        direction: "OUTBOUND",
        type,
        status: "ASSIGNED",
        account_uid: account.uid,
        outbound_send_status,
        outbound_to_number: number,
        properties: { To: number, Pages: "1", ...(outbound_send_status === "FAILED" && { Error: "Busy" }) },
        filename: `fax/outbound/${created_at}/demo-fax.pdf`,
        created_at,
        ...provider,
      });
      continue;
    }
    // The newest wait for somebody; the others have been dealt with.
    const status = index < 9 ? "NEW" : index < 16 ? "AI_ASSIGNED" : index % 9 === 0 ? "NOT_ASSIGNED" : "ASSIGNED";
    // Only these two states name a patient; for the others the account stays null.
    const isAssigned = status === "ASSIGNED" || status === "AI_ASSIGNED";
    seeds.add("fax", {
      direction: "INBOUND",
      type: status === "NEW" ? null : type,
      status,
      account_uid: isAssigned ? account.uid : null,
      ai_assignation: status === "AI_ASSIGNED" ? { type, patient: { uid: account.uid } } : null,
      properties: { From: number, To: "+15145550100", Pages: "2", NumPages: "2" },
      filename: `fax/inbound/${created_at}/demo-fax.pdf`,
      created_at,
      ...provider,
    });
  }
}
