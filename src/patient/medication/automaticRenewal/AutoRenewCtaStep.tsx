/*
 * Introduces automatic renewal with a title and three lines, and offers to begin or to leave.
 * Whether there is a start button depends on hasElligibleMedication alone; the explanation is the
 * same either way.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IconTile } from "@/kit/icons/IconTile";
import { BoxIcon, CalendarIcon, PillIcon, RefreshIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { RichText } from "@/kit/RichText";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";

interface AutoRenewCtaStepProps {
  /** Without any there is nothing to begin. */
  hasElligibleMedication: boolean;
  /**
   * Can be reached only with hasElligibleMedication, as the start button is not drawn otherwise.
   */
  onStart: () => void;
  /**
   * Serves both footers: it is "not now" beside the start button, and the way back to the
   * medication where that is the only button.
   */
  onCancel: () => void;
}

/** What automatic renewal is good for. */
export function AutoRenewCtaStep({ hasElligibleMedication, onStart, onCancel }: AutoRenewCtaStepProps) {
  const { t } = useTranslation("medication");
  // RichText gets the link by the name MoreInfo and hands it the words to wrap, so translators
  // decide which words of the line are the link. The address is a translation too and can differ
  // by language.
  const marks = {
    MoreInfo: (words: ReactNode) => (
      <ExternalLink href={t("autoRenew.medication.packagingInfo.link")}>{words}</ExternalLink>
    ),
  };

  // The footer without a next button fits the wizard, which has "cta" as its single step when
  // nothing is eligible: a start button would have no step to lead to.
  return (
    <>
      <PageHeader
        icon={
          <IconTile>
            <RefreshIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("autoRenew.cta.title")}</PageTitle>
        <Paragraph centered>{t("autoRenew.cta.description")}</Paragraph>
      </PageHeader>
      <Section>
        <ListContainer>
          <ListItem icon={<PillIcon />}>{t("autoRenew.cta.line1")}</ListItem>
          <ListItem icon={<CalendarIcon />}>{t("autoRenew.cta.line2")}</ListItem>
          <ListItem icon={<BoxIcon />}>
            <span>
              <RichText marks={marks}>{t("autoRenew.cta.line3")}</RichText>
            </span>
          </ListItem>
        </ListContainer>
      </Section>
      <ProcessModalFooter>
        {hasElligibleMedication ? (
          <FormFooterButtons
            next={{ type: "button", onClick: onStart, children: t("autoRenew.cta.start") }}
            cancel={{ onClick: onCancel, children: t("autoRenew.cta.notNow") }}
          />
        ) : (
          <FormFooterButtons cancel={{ onClick: onCancel, children: t("autoRenew.cta.backToMedication") }} />
        )}
      </ProcessModalFooter>
    </>
  );
}
