import { hashidsCodec } from "@/domain/orders/hashidsCodec";

const greatestId = 2 ** 31 - 1;

/** The number of the order that an address names, by itself or as the code of a link. */
export function readOrderId(parameter: string): number | undefined {
  // Not by the number it begins with: some codes begin with digits, too.
  const id = /^\d+$/.test(parameter) ? Number(parameter) : Number(hashidsCodec.decode(parameter)[0]);
  return id <= greatestId ? id : undefined;
}
