/*
 * Checks the search for an address's successor with made-up times in one hour. Address 1 is the
 * one looked for, and the expected id is that of the live address in its place, if there is one.
 */
import { expect, test } from "vitest";
import { findAddressNow } from "./findAddressNow";

/** `minutes` of the same hour; without the second one the address is live. */
function address(id: number, made: number, putAway?: number) {
  // `Date.UTC` drops fractions, so minutes are passed as seconds: 9.9 becomes 594, which is
  // 12:09:54.
  const at = (minutes: number) => new Date(Date.UTC(2027, 0, 4, 12, 0, minutes * 60)).toISOString();
  return { id, created_at: at(made), deleted_at: putAway === undefined ? null : at(putAway) };
}

// Put away at 10, address 1 accepts a successor made from 9 to 10: 9.9 fits, 8.9 is too early and
// 10.1 too late.
test.each([
  ["itself as long as it stands", [address(1, 0), address(2, 9)], 1],
  ["what it was changed into", [address(1, 0, 10), address(2, 9.9), address(3, 5)], 2],
  [
    "and what that was changed into",
    [address(1, 0, 10), address(2, 9.9, 10.5), address(3, 10.4, 30), address(4, 29.5)],
    4,
  ],
  ["nothing that was made earlier", [address(1, 0, 10), address(2, 8.9)], undefined],
  ["nothing that was made later", [address(1, 0, 10), address(2, 10.1)], undefined],
  ["nothing that it has taken the place of itself", [address(2, 9.2, 9.8), address(1, 9.7, 10)], undefined],
  ["nothing once what took its place was removed", [address(1, 0, 10), address(2, 9.9, 20), address(3, 15)], undefined],
])("in the place of an address stands %s", (_what, all, id) => {
  const book = {
    addresses: all.filter(({ deleted_at }) => !deleted_at),
    former_addresses: all.filter(({ deleted_at }) => deleted_at),
  };
  expect(findAddressNow(book, 1)?.id).toBe(id);
});
