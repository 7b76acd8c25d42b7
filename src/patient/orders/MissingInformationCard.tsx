/*
 * Renders one row about missing insurance with a button to add it, or nothing when no gap is
 * passed in. The wording depends on whether the person orders for others and on whether the lack
 * of insurance was declared.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { TextButton } from "@/kit/buttons/TextButton";
import { ShieldIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";

/**
 * Taken from `formatName` itself, so the people listed here always fit what it accepts.
 */
type Person = Parameters<typeof formatName>[0];

interface InsuranceGap {
  patientsWithoutInsurance: readonly Person[];
  /** They have said that they have none. */
  isDeclared?: boolean;
}

interface MissingInformationCardProps {
  /** Whoever orders for others must know whose insurance is missing. */
  hasDependents: boolean;
  /**
   * Without `insuranceInformation` there is no gap, and the card disappears together with its
   * title.
   */
  missingInformation: { insuranceInformation?: InsuranceGap };
  onAddInsurance: () => void;
}

/** What an order can do without, but had better have. */
export function MissingInformationCard({
  hasDependents,
  missingInformation: { insuranceInformation },
  onAddInsurance,
}: MissingInformationCardProps) {
  const { t } = useTranslation("orders");
  if (!insuranceInformation) return null;
  const { patientsWithoutInsurance, isDeclared } = insuranceInformation;
  // Used only while nothing is declared; a declared gap shows "continueWithoutInsurance" instead.
  // With dependents the names follow on a line of their own in both cases, so two people without
  // insurance appear as one text joined by a comma.
  const missing = t(hasDependents ? "insurance.missingInformationFor" : "insurance.missingInformation");

  return (
    <Section title={t("insurance.title")}>
      <ListContainer>
        <ListItem
          icon={<ShieldIcon />}
          rightContent={<TextButton onClick={onAddInsurance}>{t("insurance.add")}</TextButton>}
        >
          <span>{isDeclared ? t("continueWithoutInsurance") : missing}</span>
          {hasDependents && <span>{patientsWithoutInsurance.map(formatName).join(", ")}</span>}
        </ListItem>
      </ListContainer>
    </Section>
  );
}
