/*
 * Asks for the preferred language and switches the interface to it at once, through
 * `useCallLanguage`.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormFields } from "@/kit/fields/FormFields";
import { Section } from "@/kit/layout/Section";
import { ChoiceField } from "../callFields";
import type { IntroductionCallFormValues } from "../IntroductionCallFormValues";
import { useCallLanguage } from "../useCallLanguage";

export function LanguageSection() {
  const { t } = useTranslation(["adminClients", "common"]);
  // The watched answer drives the switch, and the hook restores the earlier language when this
  // component unmounts. The section must therefore stay mounted for as long as the client's
  // language should hold.
  useCallLanguage(useWatch<IntroductionCallFormValues, "preferredLanguage">({ name: "preferredLanguage" }));

  return (
    <Section title={t("introductionCall.sections.titles.language")}>
      <FormFields>
        <ChoiceField
          name="preferredLanguage"
          options={["fr", "en"]}
          getLabel={(language) => t(`common:languages.${language}`)}
        />
      </FormFields>
    </Section>
  );
}
