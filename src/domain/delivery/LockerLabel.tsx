/*
 * Shows a locker's name with its provider in brackets, then passes the same object to
 * AddressLines, which picks out the address fields.
 */
import type { ComponentProps } from "react";
import { AddressLines } from "./AddressLines";

interface LockerLabelProps {
  locker: ComponentProps<typeof AddressLines>["address"] & { name?: string | null; provider?: string | null };
}

/** The lines of a list's row. */
export function LockerLabel({ locker }: LockerLabelProps) {
  return (
    <>
      <span>
        {locker.name} ({locker.provider})
      </span>
      <AddressLines address={locker} />
    </>
  );
}
