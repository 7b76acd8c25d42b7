/*
 * Builds a crowd of patients with medications, orders, notes and children. A person's index
 * decides the rare states and the stage of the order, so that these are sure to occur, while
 * names, dates and preferences are drawn at random. Each person is added first, then the
 * medications, then the orders made from them, since every step needs what the one before
 * returned.
 */
import { addMedication, type Medication } from "./addMedication";
import { addOrder } from "./addOrder";
import { addPatient, createHealthInsuranceNumber, type Home, type Patient } from "./addPatient";
import { addNote, staffUids } from "./addStaff";
import { birthday, deliveryDay, moment } from "./days";
import { type OrderStageName, orderStages } from "./orderStages";
import { plainLetters } from "./plainLetters";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/**
 * Large enough for the rules on the index to repeat; the rarest, one in 62, still applies to five
 * people.
 */
const size = 260;

const names = {
  fr: {
    FEMALE: ["Amélie", "Chantal", "Émilie", "Florence", "Geneviève", "Josée", "Juliette", "Manon", "Noémie", "Sylvie"],
    MALE: ["Alexandre", "Benoît", "Éric", "François", "Gabriel", "Jean-Philippe", "Luc", "Mathieu", "Olivier", "Yves"],
  },
  en: {
    FEMALE: ["Abigail", "Claire", "Emma", "Grace", "Hannah", "Megan", "Olivia", "Priya", "Sarah", "Wei"],
    MALE: ["Aiden", "Daniel", "Ethan", "Jack", "Liam", "Michael", "Omar", "Ryan", "Thomas", "William"],
  },
};
const lastNames = {
  fr: [
    "Beaulieu",
    "Bélanger",
    "Bergeron",
    "Cloutier",
    "Côté",
    "Desjardins",
    "Gauthier",
    "Girard",
    "Lachance",
    "Ouellet",
    "Paquette",
    "Poirier",
    "Simard",
    "St-Pierre",
    "Thériault",
  ],
  en: [
    "Anderson",
    "Brown",
    "Chen",
    "Clark",
    "Evans",
    "Khan",
    "MacDonald",
    "Martin",
    "Murphy",
    "Patel",
    "Singh",
    "Smith",
    "Taylor",
    "Walker",
    "Wilson",
  ],
};
const streets = [
  "Rue Sherbrooke Est",
  "Avenue du Parc",
  "Rue Saint-Denis",
  "Boulevard Rosemont",
  "Rue Principale",
  "Chemin Sainte-Foy",
  "Rue Notre-Dame",
  "Avenue Laurier",
  "Rue des Pins",
  "Boulevard Taschereau",
];
/**
 * Each city stands with the first half of a postal code. Montréal is listed twice and so is drawn
 * twice as often as the others.
 */
const cities = [
  ["Montréal", "H2J"],
  ["Montréal", "H4C"],
  ["Laval", "H7W"],
  ["Québec", "G1R"],
  ["Lévis", "G6V"],
  ["Longueuil", "J4K"],
  ["Gatineau", "J8Y"],
  ["Sherbrooke", "J1H"],
] as const;

/**
 * Object.keys answers plain strings, hence the cast. The order of the keys decides which index
 * gets which stage.
 */
const stageNames = Object.keys(orderStages) as OrderStageName[];

/** A few hundred people, so that lists fill more than a page and every filter finds somebody. */
export function addCrowd(seeds: Seeds, supplies: Supplies): Patient[] {
  return Array.from({ length: size }, (_, index) => {
    const patient = addPerson(seeds, index);
    const medications = takeMedication(seeds, supplies, patient);
    // Every ninth person only looks around; the others have an order, stage after stage.
    if (index % 9 !== 8) addOrders(seeds, patient, medications, index);
    // Indexes 0, 12, 24 and so on, 22 parents in all. The child is not part of the returned list,
    // so callers that draw from the crowd do not meet it.
    if (index % 12 === 0) addChild(seeds, supplies, patient);
    return patient;
  });
}

function addPerson(seeds: Seeds, index: number) {
  const { random } = seeds;
  const language = random.chance(0.7) ? "fr" : "en";
  const natal_sex = random.pick(["FEMALE", "MALE"] as const);
  const first_name = random.pick(names[language][natal_sex]);
  const last_name = random.pick(lastNames[language]);
  // From 8 to 607 days. The minimum keeps the introduction call, two days after arrival, in the
  // past, and puts arrival before the drop note of seven days ago.
  const age = 8 + random.below(600);
  // Drawn once so that the time of the call and the staff member who made it are both set or both
  // null. An external id is given only to people who were called.
  const hasCalled = random.chance(0.7);
  // The index in the e-mail keeps it unique when two people draw the same name. The odd case is
  // spread last so that its values win over the ones above. Two of the six coverage values are 0,
  // so about a third of the people have none.
  const patient = addPatient(
    seeds,
    {
      uid: `patient-${index + 1}`,
      first_name,
      last_name,
      natal_sex,
      preferred_language: language,
      email: `${plainLetters(first_name)}.${plainLetters(last_name)}${index}@example.com`.toLowerCase(),
      introduction_call_completed_at: hasCalled ? moment(2 - age) : null,
      introduction_call_completed_by_uid: hasCalled ? random.pick(staffUids) : null,
      pms_external_id: hasCalled && random.chance(0.8) ? String(200_000 + index) : null,
      heard_about: random.pick(["friends_family", "doctor_or_health_professional", "search", null]),
      communication_preferences: { methods: random.pick([["phone"], ["email"], ["email", "sms"]]), periods: ["day"] },
      ...describeOddCase(index),
    },
    {
      age,
      coverage: random.pick([0, 0, 0.35, 0.5, 0.8, 1]),
      home: index % 17 === 5 || index % 62 === 0 ? undefined : createHome(seeds),
    },
  );
  // The number is made from the finished patient, so this has to follow addPatient.
  if (random.chance(0.6)) patient.health_insurance_number = createHealthInsuranceNumber(patient);
  if (random.chance(0.5)) {
    const source = random.pick(["ORPIX", "GREENSHIELD", "MDHUB", "SOPREMA", "TOOTELO"]);
    seeds.add("attribution", {
      account_uid: patient.uid,
      source,
      channel: random.pick(["ORGANIC", "PARTNER", "ACQUISITION"]),
    });
  }
  // Someone who dropped out gets the reason as a note and never the random note of the other
  // branch.
  if (patient.dropped) {
    const detail = { reasons: ["too_expensive"], initialStatus: "COMPLETE" };
    const created_at = moment(-7);
    addNote(seeds, { account_uid: patient.uid, type: "DROP_REASON", detail }, "Préfère sa pharmacie de quartier.", {
      created_at,
    });
  } else if (random.chance(0.2)) {
    // Between one day and the person's full age ago, so the note never predates the arrival.
    addNote(
      seeds,
      { account_uid: patient.uid },
      random.pick(["Rappeler la semaine prochaine.", "Called, no answer."]),
      {
        created_at: moment(-random.below(age) - 1),
      },
    );
  }
  return patient;
}

/** People who left, are gone, have not finished signing up, or cannot be called. */
function describeOddCase(index: number) {
  // The first match wins. Index 44 fits both the 25 and the 30 rule; it gets signed_up false and
  // keeps its phone number.
  if (index % 20 === 3) return { dropped: true };
  if (index % 40 === 7) return { deleted_at: moment(-10) };
  if (index % 25 === 11) return { onboarded: false, signed_up: false };
  if (index % 25 === 19) return { signed_up: false };
  if (index % 30 === 14) return { phone_number: null };
  return {};
}

function createHome({ random }: Seeds): Home {
  const [city, region] = random.pick(cities);
  // Adds digit, letter, digit to the city's half, as in "H2J 4K7". The letters leave out D, F, I,
  // O, Q and U, which Canadian postal codes do not use.
  const postalCode = `${region} ${random.below(10)}${random.pick([..."ABCEGHJKLMNPRST"])}${random.below(10)}`;
  return { street: `${100 + random.below(8000)} ${random.pick(streets)}`, city, postalCode };
}

function takeMedication(seeds: Seeds, { drugs, prescriberIds }: Supplies, patient: Patient) {
  // One to three drugs for each person.
  const chosen = seeds.random.some(drugs, 1 + seeds.random.below(3));
  return chosen.map((drug) => addMedication(seeds, patient, drug, prescriberIds, { age: 160 }));
}

function addOrders(seeds: Seeds, patient: Patient, medications: Medication[], index: number) {
  const { random } = seeds;
  // Walks through the stages by index, so neighbours differ. The remainder is always a valid
  // position, which is why the "!" holds.
  const stage = stageNames[index % stageNames.length]!;
  // None, one or two earlier orders, the oldest first. The second last is asked for 68 to 87 days
  // ago and the last 38 to 57 days ago, so the two ranges do not overlap.
  for (let past = random.below(3); past > 0; past -= 1) {
    addOrder(seeds, patient, medications, "delivered", { arrival: deliveryDay(-30 * past - random.below(20) - 8) });
  }
  const isOver = ["delivered", "lost", "cancelledByPatient", "cancelledByStaff"].includes(stage);
  // Some orders that nobody has confirmed or paid should have arrived long ago.
  const isForgotten = !isOver && index % 11 === 0;
  // Finished orders arrived 5 to 24 days ago, forgotten ones were due 12 to 31 days ago, and the
  // rest are due in 1 to 12 days.
  const arrival = isOver ? -5 - random.below(20) : isForgotten ? -12 - random.below(20) : 1 + random.below(12);
  const order = addOrder(seeds, patient, medications, stage, { arrival: deliveryDay(arrival) });
  // Index 16 gets this note; index 8 does not, because addCrowd gives it no order at all.
  if (index % 8 === 0) {
    addNote(seeds, { order_id: order.id }, "Le patient attend cette commande.", { created_at: moment(-1) });
  }
}

function addChild(seeds: Seeds, supplies: Supplies, parent: Patient) {
  // One draw settles three things. A grown-up child is 20, has the parent's phone number and has
  // not opened the profile to the parent; a young one is 3 to 14, has no number, and the parent
  // has access.
  const isGrownUp = seeds.random.chance(0.4);
  const child = addPatient(seeds, {
    first_name: seeds.random.pick(names.fr.FEMALE),
    last_name: parent.last_name,
    birthday: birthday(isGrownUp ? 20 : 3 + seeds.random.below(12)),
    phone_number: isGrownUp ? parent.phone_number : null,
  });
  // The group comes first because the dependent's row needs its id. The parent owns it.
  const group = seeds.add("patient_group", { owner_uid: parent.uid });
  seeds.add("patient_group_dependent", {
    patient_group_id: group.id,
    dependent_uid: child.uid,
    relationship: "CHILD",
    has_given_access_to_group_owner: !isGrownUp,
    entered_at: moment(-50),
  });
  takeMedication(seeds, supplies, child);
}
