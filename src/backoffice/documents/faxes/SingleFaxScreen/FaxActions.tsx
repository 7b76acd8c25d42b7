/*
 * Offers the actions that fit a fax's status and carries out two of them on the spot, printing and
 * accepting a proposal. Assigning and reassigning both open the same dialog, which does its own
 * saving. The print and validate buttons each keep their own running state, so one can show as
 * loading without the other.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CheckIcon, PersonIcon, PrinterIcon } from "@/kit/icons/pictures";
import { preparePrint } from "@/kit/links/preparePrint";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { fax_detailsFragment } from "../Fax.generated";
import { useMarkFaxPrinted } from "../useMarkFaxPrinted";
import { useSaveFax } from "../useSaveFax";

/**
 * The dynamic import keeps the dialog's code, form included, out of this module's static imports.
 */
const FaxAssignmentModal = lazyDialog(
  async () => (await import("../assignment/FaxAssignmentModal")).FaxAssignmentModal,
);

interface FaxActionsProps {
  fax: fax_detailsFragment;
  /** Absent until it is known. */
  fileUrl: string | undefined;
}

/** What staff can do with a fax as it stands. */
export function FaxActions({ fax, fileUrl }: FaxActionsProps) {
  const { t } = useTranslation("adminFaxes");
  // The dialog is mounted only while this is true, so each opening starts a new form from the fax
  // as it is then.
  const [isAssigning, setIsAssigning] = useState(false);
  // A proposal counts as assigned here: it can be printed and reassigned before anybody has
  // validated it.
  const isAssigned = fax.status === "ASSIGNED" || fax.status === "AI_ASSIGNED";
  const openAssignment = () => setIsAssigning(true);

  return (
    <>
      {isAssigned ? (
        <>
          <PrintFaxButton faxId={fax.id} fileUrl={fileUrl} />
          <Button basic icon={<PersonIcon />} onClick={openAssignment}>
            {t("reassign")}
          </Button>
          {fax.status === "AI_ASSIGNED" && <ValidateFaxButton fax={fax} />}
        </>
      ) : (
        <Button primary onClick={openAssignment}>
          {t("assign")}
        </Button>
      )}
      {isAssigning && <FaxAssignmentModal fax={fax} onClose={() => setIsAssigning(false)} />}
    </>
  );
}

function PrintFaxButton({ faxId, fileUrl }: { faxId: number; fileUrl: string | undefined }) {
  const { t } = useTranslation("adminFaxes");
  const { runAction, isRunning } = useRunningAction();
  const markPrinted = useMarkFaxPrinted(faxId);

  const printFax = async () => {
    // The assertion holds because the button is disabled without a URL. Preparing comes first, so
    // a file that can't be prepared is not marked as printed.
    const print = await preparePrint(fileUrl!);
    // If this fails, the paper print below never starts.
    await markPrinted();
    await print();
  };

  return (
    <Button basic icon={<PrinterIcon />} disabled={!fileUrl} loading={isRunning} onClick={() => runAction(printFax)}>
      {t("printFax")}
    </Button>
  );
}

/** Accepts the automatic proposal as it is. */
function ValidateFaxButton({ fax }: { fax: fax_detailsFragment }) {
  const { t } = useTranslation("adminFaxes");
  const { runAction, isRunning } = useRunningAction();
  // Only the status is passed on, so the proposed type and account stay as they are.
  const saveFax = useSaveFax();

  return (
    <Button
      primary
      icon={<CheckIcon />}
      loading={isRunning}
      onClick={() => runAction(() => saveFax(fax, { status: "ASSIGNED" }))}
    >
      {t("validate")}
    </Button>
  );
}
