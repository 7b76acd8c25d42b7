import { type ApolloClient, CombinedGraphQLErrors, type FetchPolicy } from "@apollo/client";
import type { User } from "firebase/auth";
import { addBreadcrumb } from "@/core/errorReporting/addBreadcrumb";
import { sessionStore } from "@/core/storage/sessionStore";
import { getLanguage } from "@/core/translation/getLanguage";
import { sleep } from "@/core/utilities/sleep";
import { leadToPatient } from "@/domain/clients/leadToPatient";
import { account_constraint, patient_constraint } from "@/schema/generated/enumerations";
import type { account_obj_rel_insert_input } from "@/schema/generated/inputTypes";
import { mergeReferralSources } from "../../attribution/mergeReferralSources";
import { MyProfileDocument } from "../../profile/MyProfile.generated";
import { CreateOrUpdateProfileDocument } from "./CreateOrUpdateProfile.generated";
import { GetAcquiredPatientPayloadDocument } from "./GetAcquiredPatientPayload.generated";
import { patientProfileDefaults } from "./patientProfileDefaults";

/** Makes the patient record of somebody who has signed up, with what a partner already told of them. */
async function createPatientProfile(client: ApolloClient, user: User, firstLook: FetchPolicy) {
  const { uid, email } = user;
  const readProfile = (fetchPolicy: FetchPolicy) =>
    client.query({ query: MyProfileDocument, variables: { uid }, fetchPolicy });
  const { patient_by_pk: existing } = (await readProfile(firstLook)).data ?? {};
  const { data } = await client.query({ query: GetAcquiredPatientPayloadDocument, variables: { uid } });
  const lead = data?.acquired_patient[0];
  if (lead?.payload) {
    addBreadcrumb({
      category: "sign-up",
      message: "Will create patient using lead data",
      data: { acquiredPatientId: lead.id },
    });
  }

  const defaults = patientProfileDefaults(user, getLanguage());
  const patient = existing
    ? { ...defaults, referral_sources: mergeReferralSources(existing.referral_sources) }
    : { ...defaults, ...leadToPatient(lead?.payload, { email }) };
  try {
    await client.mutate({
      mutation: CreateOrUpdateProfileDocument,
      variables: { patientUid: uid, patient: { ...patient, account: ownAccount } },
    });
  } catch (error) {
    // The questions before were answered: it isn't the right of a new patient that is still on its way.
    throw isAccessDenied(error) ? new StaffRefusal() : error;
  }
  sessionStore.remove("has-accepted-marketing-communications");
  await readProfile("network-only");
}

/** The account often exists already; the back end knows whose it is. */
const ownAccount: account_obj_rel_insert_input = {
  data: {},
  on_conflict: { constraint: account_constraint.Pk_402c2e1486caf21fd72ee7c5b1f, update_columns: ["uid"] },
};

/** Tries once more after a pause: right after a sign-up the back end may still be busy with the new account. */
export async function createPatientProfilePatiently(client: ApolloClient, user: User) {
  try {
    // The page that found the record missing has just asked.
    await createPatientProfile(client, user, "cache-first");
  } catch (error) {
    if (isEmailOnFile(error) || error instanceof StaffRefusal) throw error;
    addBreadcrumb({
      category: "sign-up",
      level: "warning",
      message: "Caught error while creating patient account, retrying in 3s",
      data: { error: String(error) },
    });
    await sleep(3000);
    await createPatientProfile(client, user, "network-only");
  }
}

/** The back end makes no patient of somebody who works for the pharmacy, or once did. */
export class StaffRefusal extends Error {}

function isAccessDenied(error: unknown) {
  return CombinedGraphQLErrors.is(error) && error.errors.some(({ extensions }) => extensions?.code === "access-denied");
}

/** Another record names the address as its own: only staff can tell whether that is the same person. */
export function isEmailOnFile(error: unknown) {
  return (
    CombinedGraphQLErrors.is(error) &&
    error.errors.some(({ message }) => message.includes(patient_constraint.PatientEmailKey))
  );
}
