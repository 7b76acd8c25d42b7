import { fail } from "@/core/utilities/fail";

/** Other kinds of content could run code in the application's name. */
const printable = /^data:(application\/pdf|image\/(?:png|jpeg|gif|webp))(?:;base64)?,(.*)$/s;

/** The label of a parcel from the text in which the carrier's answer holds it. Its name gets the ending of its kind. */
export function readLabel(dataUrl: string, name: string) {
  const [, type = "", data = ""] = printable.exec(dataUrl) ?? fail("The answer holds no shipping label");
  const content = Uint8Array.from(atob(data), (character) => character.charCodeAt(0));
  return new File([content], `${name}.${type.split("/")[1]}`, { type });
}
