import type { SingleClientQuery } from "./SingleClient.generated";

/** A client with all that their file shows. */
export type ClientRecord = NonNullable<SingleClientQuery["client"]>;

export type ClientAddress = ClientRecord["addresses"][number];

/** Where the client's orders go, unless another place is chosen. One that was put away is none. */
export function getDefaultAddress({ default_address }: Pick<ClientRecord, "default_address">) {
  return default_address?.deleted_at ? null : default_address;
}

/** Somebody else orders and pays for them. */
export function isDependent({ status }: ClientRecord) {
  return status === "DEPENDENT";
}

/** A residence or another business. */
export function isBusiness({ account }: ClientRecord) {
  return Boolean(account?.program_enrollments.some(({ program }) => program === "B2B"));
}

/** Has one name only, and no last one: a business, or one that somebody takes care of. */
export function isNamedLikeBusiness(client: ClientRecord) {
  const relationship = client.patient_group_dependencies[0]?.relationship;
  return isBusiness(client) || relationship === "BUSINESS_CLIENT";
}

/** Who takes care of the client. */
export function getGroupOwner({ patient_group_dependencies }: ClientRecord) {
  return patient_group_dependencies[0]?.patient_group?.owner ?? undefined;
}
