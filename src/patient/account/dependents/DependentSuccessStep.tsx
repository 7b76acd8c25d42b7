/*
 * Shows the closing page of a wizard after a person was added: a confirmation, a notice about what
 * follows and another for medication needed urgently. It keeps no state and sends nothing; its one
 * button calls onClose.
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
 * There is no form on this page, so the button is given the type "button" and a click handler
 * instead of a form id. Closing is the only way on, with no previous or cancel.
 */
export function DependentSuccessStep({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("family");
  return (
    <>
      <PageHeader
        icon={
          <IconTile type="success">
            <CheckIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("newDependent.successTitle")}</PageTitle>
      </PageHeader>
      <Paragraph>{t("newDependent.notificationNotice")}</Paragraph>
      <Notice icon="contact">{t("newDependent.medicationNeededUrgently")}</Notice>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ type: "button", onClick: onClose, children: t("newDependent.form.returnToAccount") }}
        />
      </ProcessModalFooter>
    </>
  );
}
