import { useRecordSave } from "@/kit/saving/useRecordSave";
import { SingleFaxDocument, UpdateFaxDocument } from "./Fax.generated";

/** Stores what a fax is about and whose it is, unless a colleague has given it to somebody since it was shown. */
export function useSaveFax() {
  return useRecordSave({
    update: UpdateFaxDocument,
    now: SingleFaxDocument,
    together: [["status", "account_uid"]],
  });
}
