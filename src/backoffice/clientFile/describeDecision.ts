import { titleCase } from "@/core/utilities/titleCase";

/** Of something that a client has sent: when a colleague has decided on it meanwhile, that holds, and is told. */
export function describeDecision({ status, deleted_at }: { status: string; deleted_at?: string | null }) {
  return deleted_at ? "Removed or replaced" : titleCase(status);
}
