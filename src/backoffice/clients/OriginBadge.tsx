/*
 * Maps an origin to the label and style of its tag. The record is typed over the whole
 * enumeration, so an origin added to the schema needs an entry here to compile.
 */
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_source_enum } from "@/schema/generated/enumerations";

/** Names of companies and places, the same in both languages. */
const origins: Record<config_source_enum, { label: string; type: TagType }> = {
  VIDUZERI_DIROROZAR: { label: "Vaudreuil", type: "info" },
  POSOPLUS: { label: "POSO+", type: "default" },
  TOOTELO: { label: "Tootelo", type: "warning" },
  MDHUB: { label: "Mdhub", type: "warning" },
  ORPIX: { label: "Orpix", type: "info" },
  FPHQ: { label: "FPHQ", type: "default" },
  GREENSHIELD: { label: "GSC", type: "success" },
  SOPREMA: { label: "Soprema", type: "info" },
  MEDIC_QUEBEC: { label: "Medic Québec", type: "info" },
  UNKNOWN: { label: "Unknown", type: "default" },
};

/** Where a patient or lead came from. */
export function OriginBadge({ origin }: { origin: string }) {
  // The cast only satisfies the index type, as origin may be any string. Without an entry, "ABC"
  // gives a default tag that reads "ABC".
  const { label, type } = origins[origin as config_source_enum] ?? { label: origin, type: "default" };
  return <Tag type={type}>{label}</Tag>;
}
