import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { reportError } from "@/core/errorReporting/reportError";
import { useGoBack } from "@/kit/layout/useGoBack";
import { useBackRoute } from "./useBackRoute";
import { useConsultationChange } from "./useConsultationChange";

/** Puts a record away for good. The page is left at once; one that could not be put away is still in the list. */
export function useDismissal(mutation: TypedDocumentNode<unknown, OperationVariables & { id: string }>, id: string) {
  const change = useConsultationChange(mutation);
  const goBack = useGoBack(useBackRoute());
  const dismiss = () => void change(id).catch(reportError);

  return {
    dismiss,
    dismissAndGoBack: () => {
      dismiss();
      goBack();
    },
  };
}
