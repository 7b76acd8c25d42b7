import { dictionary } from "@/schema/dictionary/dictionary";
import type { Database } from "../database/database";
import { addConsultationPrograms } from "./addConsultationPrograms";
import { addDrugs } from "./addDrugs";
import { addFamily } from "./addFamily";
import { addHealthLists } from "./addHealthLists";
import { addPrescribers } from "./addMedication";
import { addPlaces } from "./addPlaces";
import { addRenewalSchedules } from "./addRenewalSchedules";
import { addShipping } from "./addShipping";
import { addStaff } from "./addStaff";
import { Seeds } from "./Seeds";

/** Fills an empty database with a pharmacy that has been at work for a while. */
export async function seedDatabase(database: Database) {
  const seeds = new Seeds();
  const renewalCode = addRenewalSchedules(seeds);
  const lockers = addShipping(seeds, dictionary.enumerations.get("config_shipment_rate_code_enum") ?? []);
  const drugs = addDrugs(seeds);
  const programIds = addConsultationPrograms(seeds);
  const health = addHealthLists(seeds);
  const prescriberIds = addPrescribers(seeds);
  const pharmacyIds = addPlaces(seeds);
  addStaff(seeds);
  addFamily(seeds, { drugs, prescriberIds, lockers, health, programIds, renewalCode });
  await database.transaction((query) => seeds.write(query));
}
