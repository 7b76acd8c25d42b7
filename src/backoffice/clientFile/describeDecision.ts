import { titleCase } from "@/core/utilities/titleCase";

/** Of something that a client has sent: when a colleague has decided on it meanwhile, that holds, and is told. */
export function describeDecision({ status }: { status: string }) {
  return titleCase(status);
}
