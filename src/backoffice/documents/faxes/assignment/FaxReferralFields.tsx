/*
 * Shows the part of the assignment form that fits the choices made so far. Type and recipient are
 * watched, and getAssignment turns them into one answer, the same one that validation and saving
 * use. That keeps the visible fields in step with the fields that are checked. Options for a
 * business referral are fetched only once that type is chosen.
 */
import { useQuery } from "@apollo/client/react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { config_fax_type_enum } from "@/schema/generated/enumerations";
import { PatientSearchSelect } from "../../../clients/PatientSearchSelect";
import { FaxAssignTo, type FaxReferralFormValues, getAssignment } from "./FaxReferralFormValues";
import { GetFollowUpProgramOriginDocument } from "./LeadFromFax.generated";
import { FormSection, PatientFromReferralForm } from "./PatientFromReferralForm";
import { useReferralFieldProps } from "./useReferralFieldProps";

/** What the fax is about, then whose it is. Faxes that were sent belong to somebody known. */
export function FaxReferralFields({ isInbound }: { isInbound: boolean }) {
  const { t } = useTranslation("adminFaxes");
  const { watch, setValue, trigger, formState } = useFormContext<FaxReferralFormValues>();
  const fieldProps = useReferralFieldProps();
  const [type, assignTo] = watch(["type", "assignTo"]);
  const assignment = getAssignment({ type, assignTo });
  const isBusiness = assignment === "business";
  // A received fax needs the explicit choice of an existing patient. A sent one shows the search
  // for any type but BUSINESS, even before a type is chosen, because it is never asked whom to
  // assign to.
  const isForKnownPatient = isInbound ? assignment === FaxAssignTo.ExistingPatient : !isBusiness;

  // For a business the person's fields wait until origin and program are chosen; until then
  // validation asks for nothing else about the referral.
  return (
    <>
      <FormSection title={t("selectFaxType")}>
        <FormSelectField {...fieldProps("type")} label={t("faxType")} options={typeOptions} />
        {isInbound && type && !isBusiness && (
          <FormSelectField
            {...fieldProps("assignTo")}
            label={t("assignToOptions.title")}
            options={Object.values(FaxAssignTo).map((value) => ({
              value,
              label: t(`assignToOptions.options.${value}`),
            }))}
          />
        )}
        {isBusiness && <ProgramOriginField />}
      </FormSection>
      {isBusiness && watch("followUpProgramOrigin") && <PatientFromReferralForm />}
      {assignment === FaxAssignTo.NewAccount && (
        <FormSection title={t("assignFaxToNewAccount")}>
          <PatientFromReferralForm />
        </FormSection>
      )}
      {isForKnownPatient && (
        <FormSection title={t("assignFaxToPatient")}>
          <ControlledField {...fieldProps("patientSelect")}>
            {({ label: _, ...control }) => (
              <PatientSearchSelect
                {...control}
                alsoSearchAcquiredPatient
                onChange={(option) => {
                  // Once an option is picked, the typed text must not linger: validation reads it
                  // as a search that was left unfinished.
                  setValue("patientSearch", "");
                  control.onChange(option);
                }}
                onTextChange={(text) => {
                  // Kept so that validation can tell a forgotten choice from an intended blank. On
                  // a sent fax, "Camille" without a picked patient is an error, while an empty
                  // search is allowed.
                  setValue("patientSearch", text);
                  // The error belongs to patientSelect but depends on this text, so it is checked
                  // again by hand. Before the first submission no error is raised while typing.
                  if (formState.isSubmitted) void trigger("patientSelect");
                }}
                // For some seconds a new lead has no account that could own a fax.
                isOptionDisabled={({ value }) => !value.uid}
              />
            )}
          </ControlledField>
        </FormSection>
      )}
    </>
  );
}

/**
 * Built once when the module loads. The labels come from the codes and are not translated, so RAMQ
 * reads "Ramq".
 */
const typeOptions = Object.values(config_fax_type_enum).map((value) => ({ value, label: titleCase(value) }));

/** Which business refers somebody, and for what. */
function ProgramOriginField() {
  const { t } = useTranslation("adminFaxes");
  const fieldProps = useReferralFieldProps();
  const { data, error, loading, refetch } = useQuery(GetFollowUpProgramOriginDocument);
  // The retry notice replaces the field only when there is nothing to offer; options that have
  // already loaded stay usable after a later error.
  if (!data && error) return <RetryNotice onRetry={refetch} />;

  return (
    <FormSelectField
      {...fieldProps("followUpProgramOrigin")}
      isLoading={loading}
      options={(data?.config_follow_up_program_by_origin ?? []).map((value) => ({
        value,
        label: t("patientFromReferralForm.followUpProgramOrigin.label", {
          origin: titleCase(value.origin),
          program: titleCase(value.program),
        }),
      }))}
    />
  );
}
