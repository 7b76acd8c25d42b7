import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { reportError } from "@/core/errorReporting/reportError";
import { useConsultationChange } from "./useConsultationChange";
import { useGoBack } from "./useGoBack";

/** Puts a record away for good. The page is left at once; one that could not be put away is still in the list. */
export function useDismissal(mutation: TypedDocumentNode<unknown, OperationVariables & { id: string }>, id: string) {
  const change = useConsultationChange(mutation);
  const goBack = useGoBack();
  const dismiss = () => void change(id).catch(reportError);

  return {
    dismiss,
    dismissAndGoBack: () => {
      dismiss();
      goBack();
    },
  };
}
