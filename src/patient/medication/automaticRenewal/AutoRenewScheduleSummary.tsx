/*
 * Shows the renewal interval in a section with a button to modify it, and leaves the line about
 * the next date to the caller, who passes it as children.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { RefreshIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import type { AutoRenewFrequency } from "./AutoRenewFrequency";

interface AutoRenewScheduleSummaryProps {
  /**
   * Its value becomes the last part of a translation key, so a new frequency needs a text of its
   * own under autoRenew.confirmation.schedule.frequency.
   */
  frequency: AutoRenewFrequency;
  /**
   * Called on a click on the button; this component opens nothing itself.
   */
  onEditSchedule: () => void;
  /** The day that comes next. */
  children: ReactNode;
}

/** How often medication comes by itself. */
export function AutoRenewScheduleSummary({ frequency, onEditSchedule, children }: AutoRenewScheduleSummaryProps) {
  const { t } = useTranslation("medication");
  return (
    <Section
      title={t("autoRenew.confirmation.schedule.title")}
      button={<TextButton onClick={onEditSchedule}>{t("common:modify")}</TextButton>}
    >
      <ListContainer>
        <ListItem icon={<RefreshIcon />}>
          <span>{t(`autoRenew.confirmation.schedule.frequency.${frequency}`)}</span>
          <span>{children}</span>
        </ListItem>
      </ListContainer>
    </Section>
  );
}
