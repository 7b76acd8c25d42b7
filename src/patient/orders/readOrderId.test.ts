/*
 * Checks which address parameters open an order: a plain number or a link's code gives its number,
 * while mixed text or a too large number gives undefined.
 */
import { expect, test } from "vitest";
import { hashidsCodec, readOrderId } from "./readOrderId";

/** Read digit by digit it would open order 1 to 99. */
const codeWithDigits = Array.from({ length: 5000 }, (_, id) => hashidsCodec.encode(id)).find((code) =>
  /^\d/.test(code),
)!;

test.each([
  ["123", 123],
  [hashidsCodec.encode(4011), 4011],
  [codeWithDigits, Number(hashidsCodec.decode(codeWithDigits)[0])],
  ["12abc", undefined],
  ["99999999999", undefined],
])("%s opens order %s", (parameter, id) => {
  expect(readOrderId(parameter)).toBe(id);
});
