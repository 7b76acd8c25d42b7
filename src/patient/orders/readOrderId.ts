import Hashids from "hashids";
import { buildConfig } from "@/core/config/buildConfig";

const { salt, minLength } = buildConfig.hashids;

/** Reads the order numbers that links carry as codes. An invalid code gives an empty list. */
export const hashidsCodec = new Hashids(salt, minLength);
const greatestId = 2 ** 31 - 1;

/** The number of the order that an address names, by itself or as the code of a link. */
export function readOrderId(parameter: string): number | undefined {
  // Not by the number it begins with: some codes begin with digits, too.
  const id = /^\d+$/.test(parameter) ? Number(parameter) : Number(hashidsCodec.decode(parameter)[0]);
  return id <= greatestId ? id : undefined;
}
