/*
 * Uploads a PDF, records an outbound fax that is still "PENDING" and opens the page of that
 * record. The form has two uses: by itself it makes a "NEW" fax without an account, and for a
 * renewal request it makes an "ASSIGNED" one that is tied to the request and its patient. A submit
 * passes the field rules first, then `runAction` runs `send`, and `isRunning` marks the form as
 * busy until that ends.
 */
import { useMutation } from "@apollo/client/react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { fail } from "@/core/utilities/fail";
import { lacksCountryCode, normalizePhoneNumber } from "@/core/utilities/phoneNumberHelpers";
import { formatFaxId, formatPatientIdAndName } from "@/domain/displayIds";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { useReadNow } from "@/kit/data/useReadNow";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FileDropField } from "@/kit/fields/FileDropField";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { fax_insert_input } from "@/schema/generated/inputTypes";
import type { PatientOption } from "../../clients/PatientOption";
import { PatientSearchSelect } from "../../clients/PatientSearchSelect";
import { FindSentFaxDocument, InsertFaxDocument } from "./SendFaxForm.generated";
import styles from "./SendFaxForm.module.css";

interface SendFaxFormProps {
  /** The doctor is asked to renew what this request holds; the fax then belongs to its patient. */
  prescriptionRenewalRequest?: {
    id: string;
    /**
     * If null, the patient field isn't shown and `account_uid` stays undefined, which JSON leaves
     * out of the mutation.
     */
    patient: { id: number; uid: string; first_name: string | null; last_name: string | null } | null;
  };
  /**
   * Called by the cancel button, which is there only with a request. After a fax is sent the form
   * navigates away and doesn't call it.
   */
  onClose?: () => void;
}

interface SendFaxFormValues {
  patientSelect: PatientOption | null;
  faxNumber: string;
  document: FileFieldValue;
}

/** Sends a document to a fax number, then opens the new fax, whose page tells how it goes. */
export function SendFaxForm({ prescriptionRenewalRequest: request, onClose }: SendFaxFormProps) {
  const { t } = useTranslation("adminFaxes");
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  const { activeTenantStorage } = useTenantStorage();
  const sendOnce = useSendOnce();
  const [insertFax] = useMutation(InsertFaxDocument);
  // Gives undefined when no such fax is found.
  const findSentFax = useReadNow(FindSentFaxDocument, (data) => data.fax[0]);
  const { runAction, isRunning } = useRunningAction();
  const patient = request?.patient;
  // The default values are taken when the form is mounted. A different request given later doesn't
  // refill the patient field.
  const form = useForm<SendFaxFormValues>({
    defaultValues: {
      patientSelect: patient
        ? { label: formatPatientIdAndName(patient), value: patient as PatientOption["value"] }
        : null,
      faxNumber: "",
      document: null,
    },
  });
  const fieldProps = useFieldProps(form, "adminFaxes:sendFax.form.fields");

  // The order matters: the number is settled before anything is uploaded, and the upload comes
  // before the insert because the record holds the name of the stored file. If the upload fails,
  // no fax is recorded.
  const send = async (values: SendFaxFormValues) => {
    // The rule of the field has already refused what can't be normalized. This guards the same
    // condition again and narrows the type to a string.
    const number = normalizePhoneNumber(values.faxNumber) ?? fail("The number is none");
    const { document } = await uploadFiles(activeTenantStorage, "outbound-fax", { document: values.document });
    // The number is stored twice: `properties.To` is what the list and the card show as the
    // recipient, and `outbound_to_number` is a column of its own. Without a request there is
    // neither type nor account, so the fax waits as "NEW" until somebody assigns it.
    const fax: fax_insert_input = {
      filename: document,
      properties: { To: number },
      direction: "OUTBOUND",
      outbound_send_status: "PENDING",
      outbound_to_number: number,
      status: request ? "ASSIGNED" : "NEW",
      ...(request && {
        prescription_renewal_request_id: request.id,
        account_uid: values.patientSelect?.value.uid,
        type: "PRESCRIPTION_RENEWAL_REQUEST",
      }),
    };
    // An insert can succeed although its answer is lost, and repeating it blindly would fax the
    // document twice. The second function therefore looks for a fax that already has this file and
    // number. Either way the outcome is an id to navigate to.
    const { id } = await sendOnce(
      async () => (await insertFax({ variables: { fax } })).data?.insert_fax_one ?? fail("The fax wasn't created"),
      () => findSentFax({ filename: document, number }),
    );
    navigate(fillPath(getRouteByName("admin-single-fax").path, { id: formatFaxId(id) }));
  };

  return (
    <AskBeforeLeaving isSaving={isRunning}>
      <FormProvider {...form}>
        <form noValidate autoComplete="off" onSubmit={form.handleSubmit((values) => runAction(() => send(values)))}>
          <FormFields>
            {patient && (
              <ControlledField {...fieldProps("patientSelect", requiredTruthyRule)}>
                {({ error, ...control }) => (
                  <PatientSearchSelect {...control} errors={{ patientSelect: error && { message: error } }} />
                )}
              </ControlledField>
            )}
            <InputField
              {...fieldProps("faxNumber", internationalNumberRule)}
              type="tel"
              placeholder={t("sendFax.form.fields.faxNumber.placeholder")}
            />
            <FileDropField
              {...fieldProps("document", requiredTruthyRule)}
              type="pdf"
              placeholder={t("sendFax.form.fields.document.placeholder")}
              isProcessing={isRunning}
            />
            <div className={styles.buttons}>
              {request && (
                <Button basic disabled={isRunning} onClick={onClose}>
                  {t("cancel")}
                </Button>
              )}
              <Button type="submit" primary loading={isRunning}>
                {t("sendFax.form.send")}
              </Button>
            </div>
          </FormFields>
        </form>
      </FormProvider>
    </AskBeforeLeaving>
  );
}

/** With the code of its country: ten digits alone could be anywhere, and a fax can't be taken back. */
const internationalNumberRule = {
  // An empty field gets the answer of `requiredRule`, not "invalid". After that all three
  // conditions must hold: "514 555-0199" fails for want of a plus, "+514 555-0199" has one but no
  // country code, and "+1 514 555-0000" passes and is later stored as "+15145550000". The closing
  // `||` turns a false into the message key, while true goes through as it is.
  validate: (number: string) => {
    const answer = requiredRule.validate(number);
    if (answer !== true) return answer;
    const hasCountryCode = number.trim().startsWith("+") && !lacksCountryCode(number);
    return (hasCountryCode && normalizePhoneNumber(number) !== undefined) || "invalid";
  },
};
