/*
 * Draws the layout blocks of the kit in one group, each in a Specimen that names it and the folder
 * it comes from. The texts inside the blocks are ordinary translations, so they change with the
 * language as on real pages. There is no state and no handler: what varies is the props, chosen to
 * show a block with and without its optional parts.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { TextButton } from "@/kit/buttons/TextButton";
import { IconTile } from "@/kit/icons/IconTile";
import { PillIcon } from "@/kit/icons/pictures";
import { EmptyState } from "@/kit/layout/EmptyState";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { PageHeader } from "@/kit/layout/PageHeader";
import { Section } from "@/kit/layout/Section";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { Specimen, SpecimenGroup } from "./Specimen";

export function LayoutSpecimens() {
  // common is only the default namespace here. A key such as deliveryAddresses:addAnAddress names
  // another one before its colon.
  const { t } = useTranslation("common");
  // These three are shared by the five footers below, which run from all buttons down to a lone
  // previous or cancel. They carry a label and nothing else, so a press is given no action from
  // here.
  const next = { children: t("next") };
  const previous = { children: t("previous") };
  const cancel = { children: t("cancel") };

  return (
    <SpecimenGroup title="Blocks of a page">
      <Specimen name="Section" from="layout" stacked>
        <Section title={t("yourOrders")} button={<TextButton>{t("modify")}</TextButton>}>
          {t("noResults")}
        </Section>
      </Specimen>
      <Specimen name="PageHeader" from="layout" stacked>
        <PageHeader
          icon={
            <IconTile>
              <PillIcon />
            </IconTile>
          }
        >
          <PageTitle>{t("home.greeting")}</PageTitle>
          <Paragraph>{t("home.howCanWeHelpToday")}</Paragraph>
        </PageHeader>
      </Specimen>
      <Specimen name="EmptyState" from="layout" stacked>
        <EmptyState title={t("noResults")} size="small" />
        <EmptyState title={t("noResults")} icon={<PillIcon />} withoutBorder>
          {t("loading")}
        </EmptyState>
      </Specimen>
      <Specimen name="IllustratedEmptyState" from="layout" stacked>
        <IllustratedEmptyState title={t("noResults")} text={t("deliveryAddresses:addressesWillAppearHere")}>
          <Button primary>{t("deliveryAddresses:addAnAddress")}</Button>
        </IllustratedEmptyState>
      </Specimen>
      <Specimen name="FormFooterButtons" from="buttons" stacked wide>
        <FormFooterButtons next={next} previous={previous} cancel={cancel} />
        <FormFooterButtons next={next} previous={previous} />
        <FormFooterButtons next={next} cancel={cancel} />
        <FormFooterButtons previous={previous} />
        <FormFooterButtons cancel={cancel} />
      </Specimen>
    </SpecimenGroup>
  );
}
