/*
 * Renders the small tags that go with a medication: its number or the generic mark, then whatever
 * the caller passes as children, then a warning for each problem flagged. The warnings go through
 * one helper, which builds their translation keys from a name and shows an explanation on hover.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { WarningIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import styles from "./MedicationBadges.module.css";

interface MedicationBadgesProps {
  /** The DIN; a generic medication has none. */
  medicationNumber?: string;
  /**
   * Only an explicit false brings up a warning, here and for hasPrescription; left undefined, both
   * stay silent.
   */
  isClientVisible?: boolean;
  hasPrescription?: boolean;
  /**
   * This flag and the next work the other way round and warn when true.
   */
  itemDeletedButStillInvoiced?: boolean;
  noCorrespondingInvoiceLineItem?: boolean;
  /** Another one. */
  children?: ReactNode;
}

/** Which product a medication is, and what is wrong with it. */
export function MedicationBadges({
  medicationNumber,
  isClientVisible,
  hasPrescription,
  itemDeletedButStillInvoiced,
  noCorrespondingInvoiceLineItem,
  children,
}: MedicationBadgesProps) {
  const { t } = useTranslation("adminClients");
  const explain = (name: WarningName, type: TagType = "warning") => (
    <ExplainedTag type={type} explanation={t(`medication.${name}Explanation`)}>
      {t(`medication.${name}`)}
    </ExplainedTag>
  );

  // An empty number is treated like a missing one, in the colour as well as in the text.
  return (
    <span className={styles.badges}>
      <Tag compact type={medicationNumber ? "default" : "info"}>
        {medicationNumber || t("medication.generic")}
      </Tag>
      {children}
      {isClientVisible === false && explain("notClientVisible")}
      {hasPrescription === false && explain("notSyncedFromLogipharm")}
      {itemDeletedButStillInvoiced && explain("nonOrderedInvoicedItem", "danger")}
      {noCorrespondingInvoiceLineItem && explain("noCorrespondingInvoiceLineItem")}
    </span>
  );
}

/**
 * Each name needs two translations: notClientVisible, say, for the tag and
 * notClientVisibleExplanation for the popover.
 */
type WarningName =
  "noCorrespondingInvoiceLineItem" | "nonOrderedInvoicedItem" | "notClientVisible" | "notSyncedFromLogipharm";

interface ExplainedTagProps {
  type: TagType;
  explanation: string;
  children: ReactNode;
}

function ExplainedTag({ type, explanation, children }: ExplainedTagProps) {
  return (
    <Popover
      opensOn="hover"
      width={260}
      trigger={
        <Tag compact type={type}>
          <WarningIcon width={14} height={14} /> {children}
        </Tag>
      }
    >
      {explanation}
    </Popover>
  );
}
