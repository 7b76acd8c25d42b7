/*
 * Fills a wizard step with links to support instead of a form. Nothing is entered or saved here,
 * so the footer only moves through the flow: forward by skipping, or back to the step before.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IconTile } from "@/kit/icons/IconTile";
import { ChatIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import type { MultiStepModalStepProps } from "@/kit/modals/MultiStepModal";
import { Paragraph } from "@/kit/typography/Paragraph";
import { SupportLinks } from "../../support/SupportLinks";

/** Stands where a step's own form is still to come: support does it with the patient. */
export function SupportStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const { t } = useTranslation("common");

  // The forward button calls `onSkip` and not `onNext`, as the step has nothing completed to
  // report. It is a plain button because there is no form for it to submit.
  return (
    <>
      <PageHeader
        icon={
          <IconTile>
            <ChatIcon />
          </IconTile>
        }
      >
        <Paragraph centered>{t("completeProfileFlow.ourTeamHelps")}</Paragraph>
      </PageHeader>
      <SupportLinks />
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ type: "button", onClick: flowActions?.onSkip, children: t("skip") }}
          cancel={{ onClick: flowActions?.onPrevious, children: t("back") }}
        />
      </ProcessModalFooter>
    </>
  );
}
