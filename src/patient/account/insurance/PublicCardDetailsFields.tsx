/*
 * Shows the number and the expiry date of a public card, bound to the insurance form, either for
 * correction or read-only. The request to check them appears only when they can be changed. Each
 * rule returns true or the key of an error, such as "required" or "length".
 */
import type { UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { FieldSpan } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { validateExpiry } from "./insuranceExpiry";
import type { InsuranceFormValues } from "./insuranceFormValues";

interface PublicCardDetailsFieldsProps {
  form: UseFormReturn<InsuranceFormValues>;
  isReadOnly?: boolean;
}

/** What stands on the card, as read on the photo: the patient corrects it. */
export function PublicCardDetailsFields({ form, isReadOnly }: PublicCardDetailsFieldsProps) {
  const { t } = useTranslation("insurance");
  const fieldProps = useFieldProps(form, "insurance:cardForm.fields");

  return (
    <>
      {!isReadOnly && (
        <Notice type="warning" icon="warning" title={t("addInsuranceForm.validation")}>
          {t("addInsuranceForm.validateYourInformations")}
        </Notice>
      )}
      <FieldSpan columns={3}>
        <InputField
          {...fieldProps("healthInsuranceNumber", { validate: validateHealthInsuranceNumber })}
          label={t("addInsuranceForm.healthInsuranceNumber")}
          autoComplete="off"
          readOnly={isReadOnly}
        />
      </FieldSpan>
      <FieldSpan columns={3}>
        <InputField
          {...fieldProps("expirationDate", { validate: validateExpiry })}
          label={t("addInsuranceForm.expirationDate")}
          readOnly={isReadOnly}
        />
      </FieldSpan>
    </>
  );
}

/**
 * White space isn't counted: "ABCD 1234 5678" has 12 characters and passes, while "ABCD 1234 567"
 * has 11 and gives "length". Which characters they are isn't checked. When useInsuranceForm saves
 * the number, it drops the spaces and turns letters into capitals.
 */
function validateHealthInsuranceNumber(text: string | null) {
  if (!text) return "required";
  return text.replace(/\s/g, "").length === 12 || "length";
}
