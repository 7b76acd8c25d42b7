/*
 * Lets the patient tick the family members whom an insurance covers and keeps their uids in the
 * form's peopleCovered. The insurance type, watched in the same form, makes it a single or a
 * multiple choice. Whether the field shows at all is settled at its first render. A hidden field
 * accepts an empty list, which the submit in useInsuranceForm then fills with the patient's own
 * uid.
 */
import { useState } from "react";
import { type UseFormReturn, useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { FieldError } from "@/kit/fields/FieldError";
import { FieldGroup } from "@/kit/fields/FieldGroup";
import { scrollIntoSight } from "@/kit/layout/scrollIntoSight";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import type { InsuranceFormValues } from "./insuranceFormValues";

interface PeopleCoveredFieldProps {
  form: UseFormReturn<InsuranceFormValues>;
  people: readonly (PersonName & { uid: string })[];
  /** There is nothing to choose. */
  isHidden: boolean;
  isReadOnly?: boolean;
}

/** Whose insurance it is: one person's, or that of several on a private policy. */
export function PeopleCoveredField({ form, people, isHidden: hasNoChoice, isReadOnly }: PeopleCoveredFieldProps) {
  const { t } = useTranslation("insurance");
  // The card of somebody who leaves the family meanwhile doesn't become that of the only one who stays.
  const [isHidden] = useState(hasNoChoice);
  const isPublic = form.watch("insuranceType") === "public";
  // Must stay above the early return, since hooks have to run in the same order on each render.
  // The rule's "required" only marks the error; the text shown below is fixed.
  const { field, fieldState } = useController({
    control: form.control,
    name: "peopleCovered",
    rules: { validate: (uids) => isHidden || uids.length > 0 || "required" },
  });
  if (isHidden) return null;

  // On a public card a click replaces the list: with ["a"] chosen, a click on b gives ["b"], and
  // another on b changes nothing. On a private policy the first click gives ["a", "b"], and
  // another on b takes it out again.
  const toggle = (uid: string) => {
    if (isPublic) return field.onChange([uid]);
    const isCovered = field.value.includes(uid);
    field.onChange(isCovered ? field.value.filter((covered) => covered !== uid) : [...field.value, uid]);
  };

  return (
    <FieldGroup label={t("addInsuranceForm.peopleCovered")}>
      <ListContainer>
        {people.map((person) => (
          <ListItem
            key={person.uid}
            type="checkbox"
            selected={field.value.includes(person.uid)}
            disabled={isReadOnly}
            onClick={() => toggle(person.uid)}
          >
            <span>{formatName(person)}</span>
          </ListItem>
        ))}
      </ListContainer>
      {fieldState.error && (
        <FieldError role="alert" ref={scrollIntoSight}>
          {t("cardForm.fields.peopleCovered.errors.required")}
        </FieldError>
      )}
    </FieldGroup>
  );
}
