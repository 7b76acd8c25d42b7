/*
 * Draws the top of a medication's page from a single object. The name and strength take their
 * language from the hook, while the subtitle reads the current language itself during the render.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { PageHeader } from "@/kit/layout/PageHeader";
import { PageTitle } from "@/kit/typography/PageTitle";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { DrugImage } from "./DrugImage";
import { getMedicationDin } from "./getMedicationDin";
import { getMedicationDisplay } from "./getMedicationDisplay";
import { type DescribedMedication, getMedicationSubtitle } from "./getMedicationSubtitle";

/** Opens the details of a medication: its picture, its name and what kind it is. */
export function MedicationHeader({ medication }: { medication: DescribedMedication }) {
  const language = useLanguage();
  // A medication needs a drug or a drug equivalence here, as getMedicationDisplay fails without
  // both.
  const { form, getName, getStrength } = getMedicationDisplay(medication);

  return (
    <PageHeader icon={<DrugImage size={130} din={getMedicationDin(medication)} form={form} />}>
      <PageTitle>
        {getName(language)} {getStrength(language)}
      </PageTitle>
      <SectionTitle secondary>{getMedicationSubtitle(medication)}</SectionTitle>
    </PageHeader>
  );
}
