import { isOfAge } from "@/domain/clients/isOfAge";
import { type ClientRecord, isBusiness, isDependent, isNamedLikeBusiness } from "../ClientRecord";
import { findInsuranceCards } from "./findInsuranceCards";
import { type IntroductionCallFormValues, offeredPrograms, offeredSources } from "./IntroductionCallFormValues";
import { isSameAnswer } from "./isSameAnswer";

type Values = IntroductionCallFormValues;
type Question = keyof Values;

/** Which questions other answers, or the kind of client, leave to ask. Only these are shown, checked and saved. */
export function findAskedQuestions(values: Values, client: ClientRecord) {
  const isPerson = !isBusiness(client);
  const isOwnMaster = !isDependent(client);
  const hasTransfers =
    values.hasActivePrescriptionsAvailableForTransfer === true && !values.pharmacyTransferNotApplicable;
  const isTransferConsentAsked = isPerson && hasTransfers && values.transferRequests.length > 0;
  const isRejectionAsked = isTransferConsentAsked && !values.hasConsentedToPharmacyTransfer;
  const isInsured = values.hasInsurance === true;
  const hasDoctor = values.hasDoctor === true;
  const isClosePersonAsked = isPerson && isOwnMaster && values.hasConsentedForClosePersonAccess === true;
  const hasStreet = isOwnMaster && values.addressLine1 !== "";

  const conditions = {
    hasParentalConsent: Boolean(values.birthday) && !isOfAge(values.birthday, 14),
    source: values.isFromMaple,
    program: values.isFromMaple,

    pharmacyTransferNotApplicable: values.hasActivePrescriptionsAvailableForTransfer === true,
    transferRequests: hasTransfers,

    automaticRenewal: isOwnMaster,
    hasConsentedToAutomaticPayments: isOwnMaster,

    hasPrivateInsurance: isInsured,
    privateInsuranceCompanyName:
      isInsured && values.hasPrivateInsurance === true && !findInsuranceCards(client).privateCard,
    hasPublicInsurance: isInsured,

    allergies: values.hasAllergies === true,
    healthConditions: values.hasHealthConditions === true,

    doctorName: hasDoctor,
    clinicName: hasDoctor,
    clinic: hasDoctor,

    contactName: isOwnMaster,
    addressLine1: isOwnMaster,
    addressLine2: isOwnMaster,
    postcode: isOwnMaster,
    locality: hasStreet,
    region: hasStreet,
    location: isOwnMaster,
    addressType: isOwnMaster,
    instructions: isOwnMaster,

    hasGivenAccessToGroupOwner: isPerson && !isOwnMaster,
    hasConsentedForClosePersonAccess: isPerson && isOwnMaster,
    closePersonFirstName: isClosePersonAsked,
    closePersonLastName: isClosePersonAsked,
    closePersonRelationshipType: isClosePersonAsked,
    hasConsentedToPharmacyTransfer: isTransferConsentAsked,
    transferRejectionReason: isRejectionAsked,
    transferRejectionOtherReason: isRejectionAsked && values.transferRejectionReason === "other",
    hasConsentedToShareWithOtherProfessionals: isPerson,
    preferredCommunicationMethods: isPerson && isOwnMaster,
  } satisfies Partial<Record<Question, boolean>>;

  return (question: Question) => (conditions as Partial<Record<Question, boolean>>)[question] ?? true;
}

/** The answers to the questions asked. The others are absent, so that their columns keep what they hold. */
export function keepAskedValues(values: Values, client: ClientRecord): Partial<Values> {
  const isAsked = findAskedQuestions(values, client);
  return Object.fromEntries(Object.entries(values).filter(([question]) => isAsked(question as Question)));
}

export const addressParts = [
  "addressLine1",
  "addressLine2",
  "contactName",
  "locality",
  "region",
  "location",
  "addressType",
  "postcode",
  "instructions",
] as const satisfies Question[];

/** Where a client comes from, as one answer. */
export const originQuestions = ["isFromMaple", "source", "program"] as const satisfies Question[];

export function hasNewOrigin(values: Values, saved: Values) {
  return originQuestions.some((question) => values[question] !== saved[question]);
}

/** Whether the client gets a new address: also with another telephone number, but never without any part of an address. */
export function hasNewAddress(values: Values, saved: Values, client: ClientRecord) {
  const isFilled = addressParts.some((part) => values[part]);
  const isChanged = [...addressParts, "phoneNumber" as const].some(
    (part) => !isSameAnswer(part, values[part], saved[part]),
  );
  return !isDependent(client) && isFilled && isChanged;
}

/** From question to error code. */
export function validateIntroductionCall(values: Values, saved: Values, client: ClientRecord): Record<string, string> {
  const required: Question[] = [
    "firstName",
    ...(isNamedLikeBusiness(client) ? [] : (["lastName"] as const)),
    ...(hasNewAddress(values, saved, client)
      ? (["contactName", "addressLine1", "postcode", "locality", "region", "addressType"] as const)
      : []),
  ];
  const isAsked = findAskedQuestions(values, client);
  const missing = required.filter((question) => isAsked(question) && !String(values[question] ?? "").trim());
  // Nobody has to tell a birthday, but half a date isn't one.
  if (values.birthday === "") missing.push("birthday");
  if (values.isFromMaple && hasNewOrigin(values, saved)) {
    // What the client came with may be something that staff don't choose.
    if (!offeredSources.some((source) => source === values.source)) missing.push("source");
    if (!offeredPrograms.some((program) => program === values.program)) missing.push("program");
  }
  missing.push(...searchedQuestions.filter((question) => isAsked(question) && isBeingSearched(values, question)));
  return Object.fromEntries(missing.map((question) => [question, "required"]));
}

const searchedQuestions = ["addressLine1", "clinic", "transferRequests"] as const satisfies Question[];

/** Whether somebody has typed into a search of this question and not chosen yet. The save would go without it. */
function isBeingSearched({ searches }: Values, question: Question) {
  return Object.keys(searches).some((name) => name.startsWith(question));
}
