/*
 * Thanks the user once the medication request has been sent and offers two ways on. It keeps no
 * state: both ways are callbacks from the wizard's frame, which closes the modals or starts the
 * wizard again.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { IconTile } from "@/kit/icons/IconTile";
import { CheckIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";

/**
 * The caller supplies the restart label, since each wizard words it differently.
 */
interface AddMedicationSuccessStepProps {
  handleBackToAccount: () => void;
  handleRestartProcess: () => void;
  restartProcessLabel: string;
}

export function AddMedicationSuccessStep({
  handleBackToAccount,
  handleRestartProcess,
  restartProcessLabel,
}: AddMedicationSuccessStepProps) {
  const { t } = useTranslation("medication");
  // There is no form here, so the next button is a plain button with a click handler. The footer's
  // cancel slot is used for restarting: it cancels nothing, as the request has already gone out.
  return (
    <>
      <PageHeader
        icon={
          <IconTile type="success">
            <CheckIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("addMedication.success.title")}</PageTitle>
      </PageHeader>
      <Paragraph>{t("addMedication.success.text")}</Paragraph>
      <Notice icon="contact">{t("addMedication.success.alert")}</Notice>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            type: "button",
            onClick: handleBackToAccount,
            children: t("addMedication.success.goBackToMyAccount"),
          }}
          cancel={{ onClick: handleRestartProcess, children: restartProcessLabel }}
        />
      </ProcessModalFooter>
    </>
  );
}
