/*
 * Opens the flow with a list of the steps ahead. The modal's `nextSteps` keys do double duty: each
 * is the target that a row jumps to and the name of the text it shows. Leaving from here closes
 * the flow instead of going back.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IconTile } from "@/kit/icons/IconTile";
import { PersonIcon } from "@/kit/icons/pictures";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";

/** The steps that follow, by key. */
type CompletionStep = "addDeliveryAddress" | "addInsurance" | "addPaymentMethod";

/** Tells what is missing; each row leads straight to its step. */
export function CompleteProfileIntroStep({ wizard, nextSteps = [], flowActions }: Partial<MultiStepModalStepProps>) {
  // The props are optional because the element is created without them in CompleteProfileFlow.
  // Without `nextSteps` the list is simply empty, and without `wizard` or `flowActions` the
  // buttons do nothing.
  const { t } = useTranslation("common");

  // The cast on `step` is not checked at run time. A step added to the flow under another key
  // would still get a row and still be reachable, but would ask for a text that this type does not
  // cover.
  return (
    <>
      <PageHeader
        icon={
          <IconTile>
            <PersonIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("completeProfileFlow.titles.intro")}</PageTitle>
        <Paragraph centered>{t("completeProfileFlow.introText")}</Paragraph>
      </PageHeader>
      <ListContainer>
        {nextSteps.map((step) => (
          <ListItem key={step} type="button" onClick={() => wizard?.goToStep(step)}>
            <span>{t(`completeProfileFlow.${step as CompletionStep}`)}</span>
          </ListItem>
        ))}
      </ListContainer>
      <ProcessModalFooter>
        <FormFooterButtons
          cancel={{ onClick: flowActions?.onClose, children: t("completeProfileFlow.completeLater") }}
        />
      </ProcessModalFooter>
    </>
  );
}
