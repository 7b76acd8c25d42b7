import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getFamily } from "@/domain/clients/getFamily";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { FamilyNowDocument } from "./useSaveFor.generated";

/**
 * Returns how something is saved for people of the family. What fails because one of them has left it says so, whatever the
 * back end has answered; `onLeft` gets those who have.
 *
 *     runAction(() => saveFor([patientUid], () => send(request)));
 */
export function useSaveFor() {
  const { t } = useTranslation("common");
  const ownUid = useOwnUid();
  const readFamily = useReadNow(FamilyNowDocument, (data) => getFamily(data.patient_by_pk).map(({ uid }) => uid));

  return async <Saved>(
    uids: readonly (string | undefined)[],
    save: () => Promise<Saved>,
    onLeft?: (gone: readonly (string | undefined)[]) => void,
  ) => {
    try {
      return await save();
    } catch (failure) {
      const others = uids.filter((uid) => uid && uid !== ownUid);
      const family = others.length > 0 ? await readFamily({ uid: ownUid }).catch(() => undefined) : undefined;
      const gone = family ? others.filter((uid) => !family.includes(uid!)) : [];
      if (gone.length === 0) throw failure;
      onLeft?.(gone);
      throw new ChangedMeanwhile(undefined, undefined, t("hasLeftFamily"));
    }
  };
}
