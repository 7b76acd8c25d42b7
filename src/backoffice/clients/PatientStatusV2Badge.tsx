import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";

/** The finer status that the back end works out from a client's orders and prescriptions. */
const patientStatusV2Colors: Record<string, TagType> = {
  LEAD: "turquoise",
  PROSPECT: "info",
  PHARMACY_PROSPECT: "warning",
  ACTIVE_CLIENT: "success",
  DEPENDENT: "default",
  DROP: "danger",
  DELETED: "night",
};

export function PatientStatusV2Badge({ status }: { status: string }) {
  return <Tag type={patientStatusV2Colors[status]}>{titleCase(status).replace(" ", "\u00a0")}</Tag>;
}
