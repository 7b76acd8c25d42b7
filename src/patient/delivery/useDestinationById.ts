import { useQuery } from "@apollo/client/react";
import { GetAddressByIdDocument, GetLockerByIdDocument } from "./DestinationById.generated";

/** An address: undefined while it is on its way, null when there is none. Confirmed orders keep one that was removed. */
export function useAddressByIdQuery(id?: number | null) {
  const { data, error } = useQuery(GetAddressByIdDocument, { variables: { id: id ?? 0 }, skip: !id });
  if (!id) return null;
  if (!data && error) throw error;
  return data && (data.address_by_pk ?? null);
}

/** A locker: undefined while it is on its way, null when there is none. */
export function useLockerByIdQuery(id?: string | null) {
  const { data, error } = useQuery(GetLockerByIdDocument, { variables: { id: id ?? "" }, skip: !id });
  if (!id) return null;
  if (!data && error) throw error;
  return data && (data.locker_by_pk ?? null);
}
