/*
 * Shows the patient's consents as switches and stores changed answers as a new row. The latest row
 * and the tie to a relative are first merged into one set of answers, which fills the form and is
 * read again just before saving. The save then combines three states: what the form began with,
 * what the patient chose and what is stored now. Turning off the first consent also opens a dialog
 * that can take this back.
 */
import { useMutation, useQuery } from "@apollo/client/react";
import { useId, useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useReadNow } from "@/kit/data/useReadNow";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { currentFile } from "../../currentFile";
import { isFileClosed } from "../isFileClosed";
import { ProfileFormPage } from "../ProfileFormPage";
import { useFileUid } from "../useFileUid";
import { useSaveInFile } from "../useSaveInFile";
import {
  insertPatientConsentDocument,
  LatestPatientConsentDocument,
  type LatestPatientConsentQuery,
} from "./ConsentScreen.generated";
import { WithdrawalDialog } from "./WithdrawalDialog";

/**
 * The order matters: the first one is the consent whose withdrawal asks for confirmation.
 */
const consents = [
  "has_consented_to_share_with_other_professionals",
  "has_consented_for_close_person_access",
  "has_consented_to_receive_generic_medications",
] as const;

type ConsentValues = Record<(typeof consents)[number], boolean>;

/** What holds now; nothing for what was never answered. */
function readAnswers({ consent: [latest], patient_by_pk }: LatestPatientConsentQuery): Partial<ConsentValues> {
  // A stored null becomes undefined like a missing row, so both count as never answered and false
  // stays a real answer.
  const answers = Object.fromEntries(consents.map((name) => [name, latest?.[name] ?? undefined]));
  // Only the first tie is looked at; without one, the consent row alone decides.
  const [dependency] = patient_by_pk?.patient_group_dependencies ?? [];
  // Whoever is looked after may have a "yes" from the introduction call there, which asks them for the access itself.
  return dependency ? { ...answers, has_consented_for_close_person_access: !isFileClosed(dependency) } : answers;
}

/** What the patient agrees to. Each change is kept, the latest one counts. */
export function ConsentScreen() {
  const { t } = useTranslation("account");
  const uid = useFileUid();
  const ownUid = useOwnUid();
  const { data, error } = useQuery(LatestPatientConsentDocument, { variables: { uid }, ...currentFile });

  // An error while data is there doesn't take the page away.
  if (!data && error) throw error;
  // Everybody answers for themselves.
  if (uid !== ownUid) return <RouteRedirect to="account" />;
  // ConsentPage is mounted only once the answers are there, because it takes its starting values
  // from them a single time.
  if (data) return <ConsentPage uid={uid} onFile={readAnswers(data)} />;
  return <ProfileFormPage id="consent" uid={uid} title={t("profile.consent")} loading />;
}

function ConsentPage({ uid, onFile }: { uid: string; onFile: Partial<ConsentValues> }) {
  const { t } = useTranslation("consent");
  const formId = useId();
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  const [insertConsent] = useMutation(insertPatientConsentDocument);
  const [isWithdrawing, setIsWithdrawing] = useState(false);
  // Uses the same readAnswers as the page, so that stored and shown answers can be compared name
  // by name.
  const readNow = useReadNow(LatestPatientConsentDocument, readAnswers);
  // A question that was never answered begins with yes, which is then new.
  const [begun] = useState(() => Object.fromEntries(consents.map((name) => [name, onFile[name] ?? true])));
  const form = useForm<ConsentValues>({ defaultValues: begun });
  const answers = form.watch();

  // Turning the first consent off opens the dialog at once, before anything is saved. Keeping it
  // calls this again with true, which both turns the switch back and closes the dialog.
  const answer = (name: keyof ConsentValues, isOn: boolean) => {
    form.setValue(name, isOn, { shouldDirty: true });
    if (name === consents[0]) setIsWithdrawing(!isOn);
  };

  const save = (values: ConsentValues) => {
    // Compares with the file and not with the starting values: a question never answered is
    // undefined there and true here, so saving an untouched form still stores that yes.
    if (consents.every((name) => values[name] === onFile[name])) return goBack();
    return saveInFile(async () => {
      // The pharmacy may have recorded answers meanwhile: only what was changed here goes before them.
      const now = await readNow({ uid });
      // An untouched switch takes the stored answer, a changed one wins. If a switch began as true
      // and was left so, but the pharmacy has stored false meanwhile, false is kept; had the
      // patient turned it off, false would be sent in any case.
      const answers = Object.fromEntries(
        consents.map((name) => [name, values[name] === begun[name] ? (now?.[name] ?? values[name]) : values[name]]),
      );
      // With nothing stored, all the answers differ and count as changed.
      const findChanged = (stored: typeof now) => consents.filter((name) => answers[name] !== stored?.[name]);
      const changed = findChanged(now);
      // The same answers may have been stored meanwhile, and then no further row is added.
      if (changed.length === 0) return now;
      const updated_fields = Object.fromEntries(changed.map((name) => [name, answers[name]]));
      const consent = { patient_uid: uid, ...answers, updated_fields, updated_by: uid };
      // The second function reads the file again to see whether the answers are there, for an
      // insert whose reply got lost.
      return sendOrFind(
        async () => (await insertConsent({ variables: { consent } })).data?.insert_consent_one,
        async () => findChanged(await readNow({ uid })).length === 0,
      );
    });
  };

  return (
    <ProfileFormPage id="consent" uid={uid} title={t("account:profile.consent")} formId={formId} isSaving={isSaving}>
      <FormProvider {...form}>
        <form id={formId} onSubmit={form.handleSubmit(save)}>
          <ListContainer borderless>
            {consents.map((name) => (
              <ListItem key={name} type="toggle" isOn={answers[name]} onChange={(isOn) => answer(name, isOn)}>
                <span>{t(`form.fields.${name}.title`)}</span>
                <span>{t(`form.fields.${name}.subtitle`)}</span>
              </ListItem>
            ))}
          </ListContainer>
        </form>
      </FormProvider>
      <WithdrawalDialog
        open={isWithdrawing}
        onConfirm={() => setIsWithdrawing(false)}
        onKeep={() => answer(consents[0], true)}
      />
    </ProfileFormPage>
  );
}
