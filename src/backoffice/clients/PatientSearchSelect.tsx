import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import type { GroupBase } from "react-select";
import { formatName } from "@/core/utilities/formatName";
import { formatPatientIdAndName } from "@/domain/displayIds";
import { AsyncSelectField, type AsyncSelectFieldProps } from "@/kit/fields/AsyncSelectField";
import { findFieldError } from "@/kit/fields/findFieldError";
import { isNamedAsTyped } from "./isNamedAsTyped";
import type { PatientOption } from "./PatientOption";
import { PatientOptionLabel } from "./PatientOptionLabel";
import { SearchPatientsDocument } from "./PatientSearchSelect.generated";
import { readLeadDetails } from "./readLeadDetails";

interface PatientSearchSelectProps
  extends Partial<Omit<AsyncSelectFieldProps<PatientOption, false>, "name" | "loadOptions">> {
  /** Of the form's field. */
  name: string;
  /** Finds leads who have not become patients as well. */
  alsoSearchAcquiredPatient?: boolean;
  /** The form's errors, with texts for messages. */
  errors?: object;
}

const limit = 10;

/** Finds a patient by name, e-mail, telephone number or id while somebody types. */
export function PatientSearchSelect({
  name,
  alsoSearchAcquiredPatient = false,
  errors,
  ...selectProps
}: PatientSearchSelectProps) {
  const { t } = useTranslation("adminCommon");
  const client = useApolloClient();
  const { value, onChange } = selectProps;

  const loadOptions = async (search: string): Promise<readonly (PatientOption | GroupBase<PatientOption>)[]> => {
    const { data } = await client.query({
      query: SearchPatientsDocument,
      // One more than the list shows tells whether it is complete.
      variables: { search, limit: limit + 1, alsoSearchAcquiredPatient },
      fetchPolicy: "no-cache",
      context: { debounceKey: "client-search" },
    });
    const patients = (data?.patients ?? []).map((value) => ({ value, label: formatPatientIdAndName(value) }));
    if (!alsoSearchAcquiredPatient && patients.length <= limit) return patients;
    const leads = (data?.acquired_patients ?? []).map((value) => ({
      value,
      label: formatName(readLeadDetails(value.payload)),
    }));
    const toGroup = (title: string, options: PatientOption[]) => ({
      label: options.length > limit ? t("patientSelect.firstOnly", { title, count: limit }) : title,
      options: options.slice(0, limit),
    });
    const groups = [toGroup(t("patientSelect.patients"), patients), toGroup(t("patientSelect.leads"), leads)];
    // Enter takes the first: the lead who is named as typed, unless an open file is, too.
    const isLeadMeant =
      leads.some(({ value }) => isNamedAsTyped(readLeadDetails(value.payload), search)) &&
      !patients.some(
        ({ value }) => value.status !== "DROP" && value.status !== "DELETED" && isNamedAsTyped(value, search),
      );
    return isLeadMeant ? groups.toReversed() : groups;
  };

  return (
    <AsyncSelectField<PatientOption>
      id={name.replace(".", "-")}
      name={name}
      label={t(alsoSearchAcquiredPatient ? "patientSelect.patientOrLead" : "patientSelect.patient")}
      placeholder={t("patientSelect.placeholder")}
      isClearable
      touched
      error={findFieldError(errors, name)?.message}
      formatOptionLabel={(option, { context }) =>
        context === "menu" ? <PatientOptionLabel option={option} /> : option.label
      }
      {...selectProps}
      loadOptions={loadOptions}
      // Whoever types another name no longer means the patient whom they chose before.
      onTextChange={(text) => {
        if (text && value) onChange?.(null, { action: "clear", removedValues: [] });
        selectProps.onTextChange?.(text);
      }}
    />
  );
}
