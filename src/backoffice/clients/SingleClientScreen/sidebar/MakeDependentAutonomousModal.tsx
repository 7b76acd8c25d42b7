/*
 * Asks for an e-mail address and has the back end turn a dependent into a client with an account
 * of their own. The form checks the address, then a single request carries it along with the
 * dependent's uid and the number of the previous owner. The dialog closes once that request
 * succeeds. It is open whenever it is mounted, so the parent decides when it shows.
 */
import { useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { FormFields } from "@/kit/fields/FormFields";
import { findEmailFault } from "@/kit/fields/findEmailFault";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { Modal } from "@/kit/modals/Modal";

interface MakeDependentAutonomousModalProps {
  /**
   * Together with previousOwnerId this tells the back end whom to move and from where; the name
   * below serves only the dialog's title.
   */
  dependentUid: string;
  dependentName: string;
  /** The number of the client who took care of them so far. */
  previousOwnerId: number;
  onClose: () => void;
}

/** A dependent leaves the family's account and gets one of their own, at an address that nobody else signs in with. */
export function MakeDependentAutonomousModal({
  dependentUid,
  dependentName,
  previousOwnerId,
  onClose,
}: MakeDependentAutonomousModalProps) {
  const { t } = useTranslation(["adminClients", "common"]);
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  // Ties the Confirm button, which stands outside the form element, to the form.
  const formId = useId();
  const form = useForm({ defaultValues: { email: "" } });
  const fieldProps = useFieldProps(form, "createAccount:form.fields");

  const save = form.handleSubmit(({ email }) =>
    runAction(async () => {
      const body = { email: email.trim(), dependentUid, previousOwnerId };
      // The answer isn't read: a call that doesn't reject counts as done, and a rejected one skips
      // the closing below, so the typed address stays.
      await functionsApiClient.post("/adminHttp/familyAccountManagement/makeDependentAutonomous", body);
      onClose();
    }),
  );
  // isSubmitting is already true while the address is being checked, before runAction starts, so
  // the buttons are held for the whole way from click to answer.
  const isBusy = isRunning || form.formState.isSubmitting;

  return (
    <Modal
      open
      size="tiny"
      title={t("adminClients:groupInfo.deleteDependent.title", { dependentName })}
      onClose={onClose}
      actions={
        <>
          <Button basic disabled={isBusy} onClick={onClose}>
            {t("common:cancel")}
          </Button>
          <Button primary type="submit" form={formId} loading={isBusy}>
            {t("common:confirm")}
          </Button>
        </>
      }
    >
      <form id={formId} noValidate onSubmit={save}>
        <FormFields>
          <p>{t("adminClients:groupInfo.deleteDependent.message")}</p>
          <InputField
            {...fieldProps("email", { validate: findEmailFault })}
            label={t("common:email")}
            type="email"
            autoComplete="off"
          />
        </FormFields>
      </form>
    </Modal>
  );
}
