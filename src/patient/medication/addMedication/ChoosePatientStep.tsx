/*
 * Asks which member of the family the medication is for. The patient and their dependents become
 * one list of radio rows, whose selection is kept in a form field without an input of its own. A
 * dependent can also be added from the list and is then selected. On submit the field is checked
 * against the current list before the uid goes to the wizard.
 */
import { useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { FieldError } from "@/kit/fields/FieldError";
import { PeopleIcon, PersonIcon, PlusIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { ListItemAction } from "@/kit/lists/specialListItems";
import { PageTitle } from "@/kit/typography/PageTitle";
import { useAddDependent } from "../../account/dependents/useAddDependent";
import type { AddMedicationWizardProps } from "./AddMedicationWizardProps";

interface ChoosePatientStepProps extends Pick<AddMedicationWizardProps, "patient" | "dependents"> {
  title: string;
  /** Chosen before. */
  patientUid: string | null;
  onSubmit: (patientUid: string) => void;
  onCancel: () => void;
}

/** For whom the medication is. */
export function ChoosePatientStep({
  title,
  patient,
  dependents,
  patientUid,
  onSubmit,
  onCancel,
}: ChoosePatientStepProps) {
  const { t } = useTranslation("medication");
  const formId = useId();
  // The signed-in patient comes first and has no relationship, so their row shows a name only. A
  // dependent entry whose patient is null is dropped: two entries, one of them null, give two rows
  // in all.
  const people = [
    { uid: patient.uid, name: t("common:myself"), relationship: null, Icon: PersonIcon },
    ...dependents.flatMap(({ patient: dependent, relationship }) =>
      dependent ? [{ uid: dependent.uid, name: formatName(dependent), relationship, Icon: PeopleIcon }] : [],
    ),
  ];
  // A choice made earlier preselects its row, for instance after coming back from a later step.
  // Registering the field again on each render keeps its validate function working with the newest
  // people.
  const form = useForm({ defaultValues: { patientUid: patientUid ?? "" } });
  // Who was chosen may have left the family, or somebody else has signed in before a reload.
  form.register("patientUid", { validate: (chosenUid) => people.some(({ uid }) => uid === chosenUid) });
  // Watching the field redraws the step whenever the choice changes, which moves the selected mark
  // between the rows.
  const chosen = form.watch("patientUid");
  const { label, addDependent } = useAddDependent({
    skipTransferAndSuccessSteps: true,
    // Does the same as a click on a row: it sets the uid and validates at once instead of waiting
    // for the next submit.
    onCreated: (uid) => form.setValue("patientUid", uid, { shouldValidate: true }),
  });

  // The footer's next button is given the form's id, which ties it to this form. An unknown uid
  // stops the submit and shows the error under the list.
  return (
    <form id={formId} onSubmit={form.handleSubmit((values) => onSubmit(values.patientUid))}>
      <PageHeader>
        <PageTitle>{title}</PageTitle>
      </PageHeader>
      <Section>
        <ListContainer>
          {people.map(({ uid, name, relationship, Icon }) => (
            <ListItem
              key={uid}
              type="radio-button"
              icon={<Icon />}
              selected={chosen === uid}
              onClick={() => form.setValue("patientUid", uid, { shouldValidate: true })}
            >
              <span>{name}</span>
              {relationship && <span>{t(`family:relationshipType.${relationship}`, "")}</span>}
            </ListItem>
          ))}
          <ListItemAction icon={<PlusIcon />} onClick={addDependent}>
            {label}
          </ListItemAction>
        </ListContainer>
        {form.formState.errors.patientUid && (
          <FieldError role="alert">{t("addMedication.youMustSelectSomeone")}</FieldError>
        )}
      </Section>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ form: formId, children: t("common:next") }}
          cancel={{ onClick: onCancel, children: t("common:cancel") }}
        />
      </ProcessModalFooter>
    </form>
  );
}
