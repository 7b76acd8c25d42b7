import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getFamily } from "@/domain/clients/getFamily";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useToast } from "@/kit/actions/useToast";
import { useReadNow } from "@/kit/data/useReadNow";
import { DependentsDocument } from "../../account/insurance/Insurance.generated";

/**
 * Sends what a wizard has made for somebody. Where that person has left the family meanwhile it says so, and `onLeft` leads to
 * the choice of another.
 */
export function useSendFor(patientUid: string) {
  const { t } = useTranslation("medication");
  const ownUid = useOwnUid();
  const { showError } = useToast();
  const { runAction, isRunning } = useRunningAction();

  const isInFamily = useReadNow(DependentsDocument, (data) =>
    getFamily(data.patient_by_pk).some(({ uid }) => uid === patientUid),
  );

  const send = (action: () => Promise<unknown>, onLeft: () => void) =>
    runAction(
      async () => {
        try {
          await action();
        } catch (error) {
          if (await isInFamily({ uid: ownUid }).catch(() => true)) throw error;
          showError(t("addMedication.hasLeftFamily"));
          onLeft();
        }
      },
      { messages: { failed: t("error") } },
    );
  return { send, isRunning };
}
