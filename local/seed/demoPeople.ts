/** Whoever signs in with a password in the demo has this one. */
export const demoPassword = "orpix-demo";

interface DemoAccount {
  uid: string;
  email: string;
  /** Absent for people who sign in without one. */
  password?: string;
  language: "en" | "fr";
  /** What to try with this person, as the start command prints it. */
  purpose: string;
}

/** The people of the demo pharmacy who can sign in, by the names that tests and the start command use. */
export const demoPeople = {
  patient: {
    uid: "demo-patient",
    email: "camille@example.com",
    password: demoPassword,
    language: "en",
    purpose: "a patient with a family, medication and orders in every stage",
  },
  payingPatient: {
    uid: "demo-paying-patient",
    email: "julien@example.com",
    password: demoPassword,
    language: "en",
    purpose: "a patient whose saved card pays, with refunds, lost parcels and refused requests",
  },
  newPatient: {
    uid: "demo-new-patient",
    email: "noah@example.com",
    password: demoPassword,
    language: "en",
    purpose: "a patient who has not finished signing up",
  },
  emptyPatient: {
    uid: "demo-empty-patient",
    email: "lea@example.com",
    password: demoPassword,
    language: "fr",
    purpose: "a patient who has nothing yet",
  },
  droppedPatient: {
    uid: "demo-dropped-patient",
    email: "hugo@example.com",
    password: demoPassword,
    language: "fr",
    purpose: "a patient who left the pharmacy and may come back",
  },
  businessPatient: {
    uid: "demo-business",
    email: "nadia@example.com",
    password: demoPassword,
    language: "fr",
    purpose: "a residence that orders for its clients",
  },
  lead: {
    uid: "demo-lead",
    email: "maya@example.com",
    language: "en",
    purpose: "a person referred by a clinic: a link in the outbox leads in",
  },
  staff: {
    uid: "demo-staff",
    email: "sophie@orpix.example",
    password: demoPassword,
    language: "en",
    purpose: "staff: the back office",
  },
  microsoftStaff: {
    uid: "demo-microsoft-staff",
    email: "olivier@orpix.example",
    language: "fr",
    purpose: "staff: sign in with Microsoft",
  },
} satisfies Record<string, DemoAccount>;

export type DemoPerson = keyof typeof demoPeople;
