/*
 * Lets staff class a fax and give it to a patient, a new lead or nobody, with its pages in view.
 * Submitting validates the form, then the chosen assignment decides which path the save takes; all
 * of them end in saveFax. Meanwhile a live query follows the stored fax, both to warn about
 * changes by others and to give the save its starting point. Printing wraps the same save between
 * preparing the file and starting the print.
 */
import { useId, useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { formatFaxId } from "@/domain/displayIds";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import { preparePrint } from "@/kit/links/preparePrint";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { Modal } from "@/kit/modals/Modal";
import { useKnownPeople } from "../../../clients/knownPeople/useKnownPeople";
import { type fax_detailsFragment, SingleFaxDocument } from "../Fax.generated";
import { FaxPages } from "../FaxPages";
import { useFaxFile } from "../useFaxFile";
import { useMarkFaxPrinted } from "../useMarkFaxPrinted";
import { useSaveFax } from "../useSaveFax";
import styles from "./FaxAssignmentModal.module.css";
import { FaxChangeNotice } from "./FaxChangeNotice";
import { FaxReferralFields } from "./FaxReferralFields";
import { FaxAssignTo, type FaxReferralFormValues, getAssignment, validateFaxReferral } from "./FaxReferralFormValues";
import { type FaxAssignment, useAssignFaxToNewPatient } from "./useAssignFaxToNewPatient";
import { useFaxReferralDefaults } from "./useFaxReferralDefaults";

interface FaxAssignmentModalProps {
  fax: fax_detailsFragment;
  onClose: () => void;
}

/** A fax beside the form that says what it is about and whose it is. */
export function FaxAssignmentModal({ fax, onClose }: FaxAssignmentModalProps) {
  const { t } = useTranslation("adminFaxes");
  // Ties the Save button in the modal's actions to the form, which it stands outside of.
  const formId = useId();
  const isInbound = fax.direction === "INBOUND";
  // Default values are taken at the first render, so later changes to the fax don't overwrite what
  // somebody is filling in.
  const form = useForm<FaxReferralFormValues>({
    defaultValues: useFaxReferralDefaults(fax),
    resolver: resolveCodes((values) => validateFaxReferral(values, isInbound)),
  });
  const file = useFaxFile(fax.filename);
  // Frozen at opening: the state has no setter, so the notice compares with what the user first
  // saw even when the prop moves on.
  const [before] = useState(fax);
  // Falls back to the prop until the query has an answer.
  const now = useLiveQuery(SingleFaxDocument, { variables: { id: fax.id } }).data?.fax ?? fax;
  const saveFax = useSaveFax();
  // Saves against the latest fax on display, not the one from opening. A change the user has been
  // shown therefore doesn't block the save.
  const assignFax = (assignment: FaxAssignment) => saveFax(now, assignment);
  const assignFaxAndInsertAcquiredPatient = useAssignFaxToNewPatient(assignFax);
  const markPrinted = useMarkFaxPrinted(fax.id);
  const { runAction, isRunning } = useRunningAction();

  const { askWhoItIs, question } = useKnownPeople();

  // Any error skips onClose, so the window stays open with its values.
  const save = async (values: FaxReferralFormValues) => {
    const assignment = getAssignment(values);
    if (assignment === "business") await assignFaxAndInsertAcquiredPatient(values);
    else if (assignment === FaxAssignTo.NewAccount) {
      const { newPatient } = values;
      const who = await askWhoItIs(describePerson(newPatient));
      // Without an answer to the question nothing is saved and the window stays open.
      if (!who) return;
      // An answer with a uid is an existing account, so no lead is made. Otherwise the answer's
      // email replaces the typed one; it is null when staff go on without an address.
      if ("uid" in who) await assignToAccount(values, who.uid);
      else
        await assignFaxAndInsertAcquiredPatient({ ...values, newPatient: { ...newPatient, emailAddress: who.email } });
    } else {
      await assignToAccount(values, assignment === FaxAssignTo.ExistingPatient && values.patientSelect?.value.uid);
    }
    onClose();
  };

  // Status and account both come from uid, so they can't disagree. With "noPatient" uid is false,
  // which gives NOT_ASSIGNED and a null account.
  const assignToAccount = ({ type }: FaxReferralFormValues, uid?: string | null | false) =>
    withMinimumDelay(
      assignFax({ type: type?.value, status: uid ? "ASSIGNED" : "NOT_ASSIGNED", account_uid: uid || null }),
    );

  const handleSave = form.handleSubmit((values) => runAction(() => save(values)));
  const handleSaveAndPrint = form.handleSubmit((values) =>
    runAction(async () => {
      // The button is disabled without a URL. Preparing before the save means that a file which
      // can't be prepared leaves the fax unchanged.
      const print = await preparePrint(file.fileUrl!);
      await save(values);
      // By now save has closed the window; this step and the print still run to their end.
      await markPrinted();
      await print();
    }),
  );

  const canPrint = form.watch("assignTo")?.value === FaxAssignTo.ExistingPatient;
  // While an action runs the window can't be closed or cancelled. The change notice is hidden too,
  // since the live query may bring in the user's own save, which would look like somebody else's.
  return (
    <Modal
      open
      size="fullscreen"
      title={formatFaxId(fax.id)}
      onClose={isRunning ? undefined : onClose}
      closeOnDimmerClick={false}
      closeOnEscape={false}
      actions={
        <>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("cancel")}
          </Button>
          <Button type="submit" form={formId} primary={!canPrint} basic={canPrint} loading={isRunning}>
            {t("save")}
          </Button>
          {canPrint && (
            <Button primary loading={isRunning} disabled={!file.fileUrl} onClick={handleSaveAndPrint}>
              {t("saveAndPrint")}
            </Button>
          )}
        </>
      }
    >
      <div className={styles.columns}>
        <FaxPages filename={fax.filename} file={file} />
        <AskBeforeLeaving isSaving={isRunning}>
          <FormProvider {...form}>
            <form id={formId} className={styles.form} autoComplete="off" noValidate onSubmit={handleSave}>
              <div className={styles.fields}>
                {!isRunning && <FaxChangeNotice before={before} now={now} />}
                <FaxReferralFields isInbound={isInbound} />
              </div>
            </form>
          </FormProvider>
        </AskBeforeLeaving>
      </div>
      {question}
    </Modal>
  );
}

/**
 * Renames the form's fields to the keys that the search for known people is given.
 */
function describePerson({
  firstName,
  lastName,
  birthday,
  healthInsuranceNumber,
  emailAddress,
}: FaxReferralFormValues["newPatient"]) {
  return {
    first_name: firstName,
    last_name: lastName,
    birthday,
    health_insurance_number: healthInsuranceNumber,
    email: emailAddress,
  };
}
