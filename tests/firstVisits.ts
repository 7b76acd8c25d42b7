import type { DemoPerson } from "~/local/seed/demoPeople";

export interface FirstVisit {
  name: string;
  path: string;
  person?: DemoPerson;
  /** Kilobytes of script, style and fonts that a first visit may bring, as they are sent. */
  limit: number;
  /** The page can be used when this shows. */
  usable: string;
}

/** The pages that people open first, with the weight that they may have. */
export const firstVisits: FirstVisit[] = [
  { name: "sign-in page", path: "/login", limit: 262, usable: "input" },
  { name: "price request", path: "/price-request", limit: 295, usable: "input" },
  { name: "staff's clients", path: "/admin", person: "staff", limit: 350, usable: "tbody td:nth-child(2)" },
  { name: "patient's home", path: "/home", person: "patient", limit: 380, usable: "#home h1" },
];
