import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import { useGoBack } from "@/kit/layout/useGoBack";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { useSaveFor } from "./useSaveFor";

/**
 * Returns how a form of somebody's file is saved: the profile is brought up to date, then the page is left. `save` gives
 * the changed record; none means that the person no longer lets the patient change anything.
 */
export function useSaveInFile(uid: string, failed: string) {
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  const refetch = useRefetch<PatientQuery>();
  const goBack = useGoBack({ to: "profile", params: { uid } });

  const saveInFile = (save: () => Promise<unknown>) =>
    runAction(
      async () => {
        await saveFor([uid], async () => (await save()) || fail("Nothing has changed in the file"));
        await refetch("Profile");
        goBack();
      },
      { messages: { failed } },
    );
  return { saveInFile, isSaving: isRunning, goBack };
}
