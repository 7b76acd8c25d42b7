import { sleep } from "@/core/utilities/sleep";

/** The press that confirms or cancels an order also leaves its note, which is then on its way to be saved. */
export function letNoteGoFirst() {
  return sleep(1000);
}
