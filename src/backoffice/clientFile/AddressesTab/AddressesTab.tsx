/*
 * Draws a card for each address of the client in a grid, or a plain notice in its place when the
 * list is empty.
 */
import { EmptyState } from "@/kit/layout/EmptyState";
import { CardGrid } from "../../clients/CardGrid";
import type { ClientTabProps } from "../ClientTabProps";
import { AddressCard } from "./AddressCard";

/** Where the client's orders go, and who takes them there. */
export function AddressesTab({ client: { addresses } }: ClientTabProps) {
  if (addresses.length === 0) return <EmptyState title="No address" />;
  return (
    <CardGrid>
      {addresses.map((address) => (
        <AddressCard key={address.id} address={address} />
      ))}
    </CardGrid>
  );
}
