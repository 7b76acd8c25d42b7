/*
 * Asks a yes-or-no question about somebody's health, keeps the list that goes with a yes, and
 * sends just the difference to the file. The state of the record decides between the form, a
 * redirect and a loading page. Saving compares the form with the record it began from, sends what
 * was added and removed, and can read the file again to find out whether that arrived. If the list
 * on file contradicts the answer, the form takes the record just read as its new starting point
 * and reports the names in it.
 */
import { useId, useRef } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { HealthEntriesSelect } from "@/domain/clients/HealthEntriesSelect";
import {
  findHealthChange,
  type HealthAnswer,
  type HealthEntry,
  type KnownHealthEntry,
  nameHealthEntry,
} from "@/domain/clients/healthEntries";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { type YesNo, YesNoField } from "../YesNoField";
import { ProfileFormPage } from "./ProfileFormPage";
import { useSaveInFile } from "./useSaveInFile";

/** What is on file. */
export type HealthRecord = HealthAnswer<KnownHealthEntry>;

/**
 * The difference between two states of the list, not the list itself. Entries that somebody else
 * added in the meantime are in neither part and so stay on file.
 */
interface HealthChange {
  hasAny: boolean;
  added: HealthEntry[];
  removedIds: number[];
}

interface HealthEntriesPageProps {
  id: string;
  uid: string;
  title: string;
  question: string;
  help?: string;
  listLabel: string;
  requiredText: string;
  failed: string;
  options: readonly HealthEntry[] | undefined;
  /** Undefined until it is known, null where the patient may not read it. */
  record: HealthRecord | null | undefined;
  readAgain: () => Promise<HealthRecord | null | undefined>;
  /** Changes the list and then the answer, if that goes with what the list has become. Answers the changed file. */
  update: (change: HealthChange) => Promise<object | undefined>;
}

/** A yes-or-no question, and a list for those who say yes. */
export function HealthEntriesPage({ record, ...page }: HealthEntriesPageProps) {
  // The form mounts only once there is a record, so its default values and its starting point can
  // be taken from the first render.
  if (record) return <HealthEntriesForm record={record} {...page} />;
  if (record === null) return <RouteRedirect to="account" />;
  return <ProfileFormPage id={page.id} uid={page.uid} title={page.title} loading />;
}

interface HealthEntriesFormValues {
  hasAny: YesNo | null;
  entries: HealthEntry[];
}

interface HealthEntriesFormProps extends HealthEntriesPageProps {
  record: HealthRecord;
}

/**
 * The options may arrive after the record; until then the list has none to offer.
 */
function HealthEntriesForm({ id, uid, title, record, options = [], ...page }: HealthEntriesFormProps) {
  const formId = useId();
  const language = useLanguage();
  // Stays at the record the form was opened with, even when a refetch passes in a newer one.
  // Following the prop would make somebody else's new entry look like one that this patient has
  // removed.
  const begun = useRef(record);
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, page.failed);
  const form = useForm<HealthEntriesFormValues>({ defaultValues: toFormValues(record) });
  // Reading isDirty while rendering is what subscribes the form to it; save then uses the value of
  // the last render.
  const { errors, isDirty } = form.formState;
  const tell = (error: unknown) => ({ message: error ? page.requiredText : undefined });
  const nameAll = (entries: readonly HealthEntry[]) => entries.map((entry) => nameHealthEntry(entry, language));

  const save = ({ hasAny, entries }: HealthEntriesFormValues) => {
    // With nothing changed there is nothing to send, so the page just closes.
    if (!isDirty) return goBack();
    const isYes = hasAny === "yes";

    return saveInFile(async () => {
      const { added, removed } = findHealthChange(begun.current, { hasAny: isYes, entries });
      // Looks for the effect of this change and not for an equal list. If "Asthma" was added and
      // the file now holds "Asthma" and somebody else's "Eczema", the change has arrived. Entries
      // are compared by name, as one that was typed in has no record to be recognized by until it
      // is stored.
      const isDone = (now: HealthRecord | null | undefined) => {
        const names = nameAll(now?.entries ?? []);
        return (
          now?.hasAny === isYes &&
          nameAll(added).every((name) => names.includes(name)) &&
          !nameAll(removed).some((name) => names.includes(name))
        );
      };

      const send = () => page.update({ hasAny: isYes, added, removedIds: removed.map(({ id }) => id) });
      // True means that the change is on file, whether the answer to the request said so or the
      // second reading did. What follows is for a change that did not get there.
      if (await sendOrFind(send, async () => isDone(await page.readAgain()))) return true;

      const now = await page.readAgain();
      // Who has left the family, or closed their file, is on no page of the patient's any more.
      if (!now) throw new ChangedMeanwhile();
      // The comparison with zero comes first, then the one with the answer. A "yes" with two
      // entries on file, or a "no" with none, is no contradiction, so somebody else's change can't
      // explain the outcome and it counts as a failure. A "no" with one entry left goes on to the
      // lines below.
      if (now.entries.length > 0 === isYes) fail("The file wasn't changed");
      // The next save is measured against what the patient is now told, so a repeated "no" also
      // removes the entries that were added meanwhile.
      begun.current = now;
      // What somebody added is in the list of those who then say yes.
      if (!isYes) form.setValue("entries", [...now.entries]);
      throw new ChangedMeanwhile(now, nameAll(now.entries).join(", "));
    });
  };

  return (
    <ProfileFormPage id={id} uid={uid} title={title} formId={formId} isSaving={isSaving}>
      <FormProvider {...form}>
        <form id={formId} noValidate autoComplete="off" onSubmit={form.handleSubmit(save)}>
          <FormFields>
            <ControlledField<HealthEntriesFormValues, "hasAny">
              name="hasAny"
              label={page.question}
              rules={{ validate: (value) => value !== null || "required" }}
              errors={errors.hasAny && { hasAny: tell(errors.hasAny) }}
            >
              {(control) => <YesNoField {...control} help={page.help} />}
            </ControlledField>
            {form.watch("hasAny") === "yes" && (
              <ControlledField<HealthEntriesFormValues, "entries">
                name="entries"
                label={page.listLabel}
                rules={{ validate: (value) => (value as HealthEntry[]).length > 0 || "required" }}
                errors={errors.entries && { entries: tell(errors.entries) }}
              >
                {(control) => <HealthEntriesSelect {...control} options={options} />}
              </ControlledField>
            )}
          </FormFields>
        </form>
      </FormProvider>
    </ProfileFormPage>
  );
}

/** The answer on file; one that was never given follows from the list. */
function toFormValues({ hasAny, entries }: HealthRecord): HealthEntriesFormValues {
  // For a null answer, one entry gives "yes" and an empty list leaves the question open. A stored
  // false is kept as "no" whatever the list holds.
  const isYes = hasAny ?? (entries.length > 0 ? true : null);
  return { hasAny: isYes === null ? null : isYes ? "yes" : "no", entries: [...entries] };
}
