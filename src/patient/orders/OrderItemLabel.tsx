import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getMedicationDisplay, type NamedMedication } from "@/domain/medication/getMedicationDisplay";
import { usePackagingTexts } from "@/domain/medication/usePackagingTexts";
import { useRequestedQuantityLabel } from "@/domain/medication/useRequestedQuantityLabel";
import type { config_medication_packaging_enum } from "@/schema/generated/enumerations";

interface Preferences {
  packaging?: config_medication_packaging_enum | null;
  requested_quantity?: string | null;
  /** When packs are taken. */
  schedule?: unknown;
}

interface OrderedMedication extends NamedMedication, Preferences {
  patient?: Parameters<typeof formatName>[0] | null;
}

/** A line of an order; without its medication once the person has closed the file. */
interface OrderLine extends Preferences {
  medication?: OrderedMedication | null;
}

interface OrderItemLabelProps {
  item: OrderLine | OrderedMedication;
  showDependent?: boolean;
}

/** The lines of a list's row: a medication, whose it is, and how it is to come. */
export function OrderItemLabel({ item, showDependent = false }: OrderItemLabelProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const getQuantityLabel = useRequestedQuantityLabel();
  const getPackagingTexts = usePackagingTexts();
  const medication = "medication" in item ? item.medication : (item as OrderedMedication);
  if (!medication) return <span>{t("items.private")}</span>;

  const details = [
    showDependent && medication.patient && formatName(medication.patient),
    ...getPackagingTexts(item),
    item.requested_quantity && getQuantityLabel(item.requested_quantity),
  ];

  return (
    <>
      <span>{getMedicationDisplay(medication).getNameWithStrength(language)}</span>
      <span>{details.filter(Boolean).join(" • ")}</span>
    </>
  );
}
