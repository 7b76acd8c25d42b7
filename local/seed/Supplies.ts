import type { Drug } from "./addDrugs";
import type { Locker } from "./addShipping";

/** What the pharmacy has before its first patient comes. */
export interface Supplies {
  drugs: Drug[];
  prescriberIds: string[];
  pharmacyIds: string[];
  lockers: Locker[];
  /** Keys of what patients choose from. */
  health: { allergies: number[]; conditions: number[] };
  /** Consultation programs by their code. */
  programIds: Map<string, string>;
  /** The renewal code of the day that lies so many days from today. */
  renewalCode: (period: number, offset: number) => string;
}
