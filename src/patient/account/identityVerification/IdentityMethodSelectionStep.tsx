/*
 * Lets the patient choose which document will prove their identity and reports the choice to the
 * caller. It keeps no selection: a click on an item calls handleMethodSelection right away, so the
 * footer has a cancel button but no next.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";

/**
 * One list feeds the type, the order on the page and the translation keys. A new entry also needs
 * its methodSelection text, an upload title and a case of its own in the upload step, where what
 * is neither "ramq" nor "passport" is sent as a driver's licence.
 */
const methods = ["ramq", "driversLicense", "passport"] as const;

/**
 * Derived from the list, which is why that is declared "as const"; without it this would be plain
 * string.
 */
export type IdentityVerificationMethod = (typeof methods)[number];

interface IdentityMethodSelectionStepProps {
  handleMethodSelection: (method: IdentityVerificationMethod) => void;
  onCancel: () => void;
}

export function IdentityMethodSelectionStep({ handleMethodSelection, onCancel }: IdentityMethodSelectionStepProps) {
  const { t } = useTranslation("identityVerification");
  return (
    <>
      <PageHeader
        icon={
          <IconTile>
            <ShieldIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("confirmYourIdentity")}</PageTitle>
      </PageHeader>
      <Paragraph>{t("processExplanation")}</Paragraph>
      <Section>
        <ListContainer>
          {methods.map((method) => (
            <ListItem key={method} type="button" onClick={() => handleMethodSelection(method)}>
              <span>{t(`methodSelection.${method}`)}</span>
            </ListItem>
          ))}
        </ListContainer>
      </Section>
      <ProcessModalFooter>
        <FormFooterButtons cancel={{ onClick: onCancel, children: t("common:cancel") }} />
      </ProcessModalFooter>
    </>
  );
}
