/*
 * Renders the client's medication together with the questions about delivery, renewal and payment.
 * The medication part works from the client's uid, with its own query and its own loading and
 * error states, and is not bound to a form field here. The questions below it are ordinary form
 * fields, so they stay usable whatever state the table is in.
 */
import { format } from "date-fns";
import { useTranslation } from "react-i18next";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { Loader } from "@/kit/feedback/Loader";
import { ControlledField } from "@/kit/fields/ControlledField";
import { DateField } from "@/kit/fields/DateField";
import { FormFields } from "@/kit/fields/FormFields";
import { EmptyState } from "@/kit/layout/EmptyState";
import { Section } from "@/kit/layout/Section";
import { AddMedicationSelect } from "../../../medication/AddMedicationSelect";
import { hasProduct } from "../../../medication/hasProduct";
import { useClientMedicationQuery } from "../../../medication/useClientMedicationQuery";
import { type CallSectionProps, useCallFieldProps, YesNoField } from "../callFields";
import { EditableMedicationTable } from "../EditableMedicationTable";
import styles from "../IntroductionCallModal.module.css";

export function MedicationSection({ client, isAsked }: CallSectionProps) {
  const { t } = useTranslation("adminClients");
  const fieldProps = useCallFieldProps();

  // The form holds the first date as text and `DateField` works with a date, so the value is
  // converted both ways: choosing 5 March 2025 stores "2025-03-05", and an empty value is shown as
  // null. `automaticRenewal` is still a yes/no answer, only worded as automatically or manually.
  return (
    <Section title={t("introductionCall.sections.titles.medication")}>
      <AddMedicationSelect patientUid={client.uid} />
      <div className={styles.medication}>
        <ClientMedication uid={client.uid} />
      </div>
      <FormFields>
        <ControlledField {...fieldProps("firstDateMedicationNeeded")}>
          {({ value, onChange, ...control }) => (
            <DateField
              {...control}
              value={value ? parseServerDate(value) : null}
              onChange={(day) => onChange(format(day, "yyyy-MM-dd"))}
            />
          )}
        </ControlledField>
        {isAsked("automaticRenewal") && (
          <YesNoField
            name="automaticRenewal"
            yes={t("introductionCall.form.fields.labels.automatically")}
            no={t("introductionCall.form.fields.labels.manually")}
          />
        )}
        {isAsked("hasConsentedToAutomaticPayments") && <YesNoField name="hasConsentedToAutomaticPayments" />}
        <YesNoField name="hasConsentedToReceiveGenericMedications" />
      </FormFields>
    </Section>
  );
}

/** A failure here must not take the call along. */
function ClientMedication({ uid }: { uid: string }) {
  const { data, error, refetch } = useClientMedicationQuery(uid);
  // Entries that fail `hasProduct` are dropped before anything is counted, so a client with only
  // such entries gets the empty state too.
  const named = data?.patient_by_pk?.medication.filter(hasProduct);

  // The error is checked before the loader, as a failed first load would otherwise look like
  // endless loading. When rows are already there, a later error is passed over and the table
  // stays.
  if (!named && error) return <RetryNotice onRetry={() => refetch()} />;
  if (!named) return <Loader />;
  // Must follow the check for undefined: an empty list means the answer has arrived and holds
  // nothing to show.
  if (named.length === 0) return <EmptyState title="No medication" size="small" />;
  return <EditableMedicationTable medication={named} />;
}
