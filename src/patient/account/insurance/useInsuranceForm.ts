/*
 * Holds the state of the insurance form and saves it as a new insurance, a replacement or a change
 * of details. A submit settles who is covered, then runs one of three saves inside saveFor and
 * runAction. Only after success is the form reset, the insurances refetched and onSuccess called.
 * Whether a photo was touched decides if an existing policy is stored anew or just its people and
 * name change. The record from the first render stays the measure throughout.
 */
import { useApolloClient, useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { fail } from "@/core/utilities/fail";
import { getFamily } from "@/domain/clients/getFamily";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { useReadNow } from "@/kit/data/useReadNow";
import { findListChange } from "@/kit/saving/findListChange";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import { currentFile } from "../currentFile";
import { useSaveFor } from "../personalFile/useSaveFor";
import {
  CreatePrivateInsuranceDocument,
  DependentsDocument,
  EditPrivateInsurancePolicyNameDocument,
  FindPrivateInsuranceDocument,
  ReplacePrivateInsuranceDocument,
  UpdatePrivateInsurancePeopleCoveredDocument,
} from "./Insurance.generated";
import { expiryToStoredDate } from "./insuranceExpiry";
import {
  type InsuranceFormValues,
  type InsuranceRecord,
  type InsuranceType,
  isPrivateInsuranceRecord,
  newInsurance,
  toInsuranceFormValues,
} from "./insuranceFormValues";
import { GetPrivateInsuranceDocument } from "./PrivateInsuranceScreen/PrivateInsuranceScreen.generated";
import { useRefetchInsurances } from "./useRefetchInsurances";
import { useStorePublicCard } from "./useStorePublicCard";

interface InsuranceFormOptions {
  /** The record to be changed. Draw the form once it is there. */
  existing?: InsuranceRecord;
  /** Those for whose sake the form was opened. */
  uninsured?: readonly { uid: string }[];
  onSuccess: () => void;
}

/**
 * The status of everybody on a newly stored policy and of people added to an existing one.
 */
const pending = "PENDING" as const;

/** The form of an insurance, and what saves it. */
export function useInsuranceForm({ existing: current, uninsured = [], onSuccess }: InsuranceFormOptions) {
  const { t } = useTranslation("insurance");
  const uid = useOwnUid();
  const runAction = useAsyncAction();
  const saveFor = useSaveFor();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const storePublicCard = useStorePublicCard();
  const findPolicy = useReadNow(FindPrivateInsuranceDocument, (data) => data.private_insurance[0]);
  const { activeTenantStorage } = useTenantStorage();
  const refetchInsurances = useRefetchInsurances();
  const savePolicyName = useRecordSave({
    update: EditPrivateInsurancePolicyNameDocument,
    now: GetPrivateInsuranceDocument,
  });
  // As it was when the form opened.
  const [existing] = useState(current);
  const [isProcessing, setIsProcessing] = useState(false);
  const { data, error } = useQuery(DependentsDocument, { variables: { uid }, ...currentFile });
  const people = getFamily(data?.patient_by_pk);
  // Whoever looks after others says for whom it is, unless only one of them lacks an insurance.
  const [presumed] = useState(() => (uninsured.length === 1 ? uninsured.map((person) => person.uid) : []));
  const form = useForm<InsuranceFormValues>({
    defaultValues: existing ? toInsuranceFormValues(existing) : newInsurance(presumed),
  });
  // Has to be read during render, since react-hook-form tracks only those parts of formState that
  // a render has read. The save functions below see the values of the render that created them.
  const { dirtyFields, isDirty } = form.formState;

  if (!data && error) throw error;

  // Drops all that was typed, photos included, and keeps only the presumed person. As a reset also
  // sets the defaults, choosing a type doesn't make the form dirty by itself.
  const chooseType = (type: InsuranceType) => form.reset(newInsurance(presumed, type));

  const savePublicCard = async (values: InsuranceFormValues) => {
    // The photo was uploaded when it was dropped.
    const { front } = await uploadFiles(activeTenantStorage, "insurance", { front: values.front });
    const patientUid = values.peopleCovered[0] ?? fail("Nobody is covered");
    // Brings the typed text into its stored form: "abcd 1234 5678" becomes "ABCD12345678", and
    // "03/27" becomes 2027-04-01. replacedIds names all public cards that the person has in the
    // loaded family, and is undefined for somebody who isn't in it.
    const card = {
      patientUid,
      replacedIds: people.find((person) => person.uid === patientUid)?.public_insurances.map(({ id }) => id),
      frontImageUrl: front ?? fail("No front image url"),
      healthInsuranceNumber: values.healthInsuranceNumber?.replace(/\s/g, "").toUpperCase() || null,
      expirationDate: expiryToStoredDate(values.expirationDate),
      aiExtraction: values.aiExtraction,
    };
    await storePublicCard(card, existing);
  };

  // Stores a whole policy with one row per person, each starting at PENDING. New photos therefore
  // put everybody saved here back to waiting, also on a policy that was accepted before.
  const savePrivatePolicy = async ({ front, back, peopleCovered, policyName }: InsuranceFormValues) => {
    const paths = await uploadFiles(activeTenantStorage, "insurance", { front, back });
    const variables = {
      patientPrivateInsurances: { data: peopleCovered.map((patient_uid) => ({ patient_uid, status: pending })) },
      policyName,
      frontImageUrl: paths.front,
      backImageUrl: paths.back,
    };
    // The first function sends the policy and fails if no stored row comes back. The second looks
    // for one by the path of its front photo and the id it replaces, with 0 when it replaces none.
    await sendOnce(
      async () => {
        const { data } = existing
          ? await client.mutate({
              mutation: ReplacePrivateInsuranceDocument,
              variables: { ...variables, insuranceId: existing.id },
            })
          : await client.mutate({ mutation: CreatePrivateInsuranceDocument, variables });
        return data?.insert_private_insurance_one ?? fail("The policy wasn't stored");
      },
      () => findPolicy({ frontImageUrl: paths.front, replacedId: existing?.id ?? 0 }),
    );
  };

  /** Photos that stay keep what staff have decided about them. */
  const changePrivateDetails = async (record: InsuranceRecord, { peopleCovered, policyName }: InsuranceFormValues) => {
    if (!isPrivateInsuranceRecord(record)) return;
    if (dirtyFields.peopleCovered) {
      // Only the difference is sent. If a and b were covered and now b and c are, c is added and a
      // removed: changedUids holds both, objects only c as PENDING, and b keeps the status it had.
      const before = record.patient_private_insurances.map(({ patient_uid }) => patient_uid);
      const { added, removed } = findListChange(before, peopleCovered);
      const objects = added.map((patient_uid) => ({ patient_uid, private_insurance_id: record.id, status: pending }));
      const { data } = await client.mutate({
        mutation: UpdatePrivateInsurancePeopleCoveredDocument,
        variables: { insuranceId: record.id, changedUids: [...added, ...removed], objects },
        context: { isHarmlessTwice: true },
      });
      // One added person must bring back one row, and a mere removal must bring back none, as
      // objects is then empty. A missing answer gives undefined, which equals no number and so
      // fails too.
      if (data?.insert_patient_private_insurance?.returning.length !== objects.length)
        fail("Nobody's cover has changed");
    }
    // Comes after the people, so a failure there leaves the name unsaved as well. It is called
    // even if only the people have changed.
    await savePolicyName(record, { policy_name: policyName }, { describe: (now) => now.policy_name ?? "" });
  };

  const onSubmit = async (typed: InsuranceFormValues) => {
    // Who comes back to this step of a wizard has saved it already.
    if (!isDirty) return onSuccess();
    // Whoever looks after nobody isn't asked.
    const values = typed.peopleCovered.length === 0 ? { ...typed, peopleCovered: [uid] } : typed;
    const { peopleCovered } = values;
    // A policy on file may also cover relatives whom the patient doesn't look after: for them it goes on as it is.
    const relatives = peopleCovered.filter((covered) => !existing || people.some((person) => person.uid === covered));
    // The field's own rule only sees that the list isn't empty. It may still hold nobody but
    // relatives outside the loaded family, and then there is no one left to save for.
    if (existing && values.insuranceType === "private" && relatives.length === 0)
      return form.setError("peopleCovered", { type: "required" });
    const save = async () => {
      // Untouched photos on an existing record lead to the details alone. These get the full list,
      // because relatives filtered out of it would be taken for removed. A policy stored as a
      // whole gets only the people whom the patient may decide for.
      if (existing && !dirtyFields.front && !dirtyFields.back) await changePrivateDetails(existing, values);
      else if (values.insuranceType === "private") await savePrivatePolicy({ ...values, peopleCovered: relatives });
      else await savePublicCard(values);
    };
    // Unticks those who are reported as gone: of a and b with b gone, a stays. It changes the
    // field on screen, not the values that save already holds.
    const takeOut = (gone: readonly unknown[]) => {
      const staying = peopleCovered.filter((covered) => !gone.includes(covered));
      form.setValue("peopleCovered", staying);
    };
    const saveForAll = () => saveFor(relatives, save, takeOut);
    // After a failure the form keeps what was typed, and neither the refetch nor onSuccess
    // follows.
    if (!(await runAction(saveForAll, { messages: { failed: t("cardForm.messages.error") } }))) return;
    // Makes the typed values the new defaults, so the form is no longer dirty and a second submit
    // ends at the first check above. It takes typed and not values, so a list left empty stays
    // empty.
    form.reset(typed);
    void refetchInsurances();
    onSuccess();
  };

  return { form, onSubmit, people, chooseType, isProcessing, setIsProcessing };
}
