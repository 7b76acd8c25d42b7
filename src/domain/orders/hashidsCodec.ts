import Hashids from "hashids";
import { buildConfig } from "@/core/config/buildConfig";

const { salt, minLength } = buildConfig.hashids;

/** Reads the order numbers that links carry as codes. An invalid code gives an empty list. */
export const hashidsCodec = new Hashids(salt, minLength);
