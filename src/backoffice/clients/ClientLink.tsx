/*
 * Links to a client's file by uid, while showing the number made from id.
 */
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { formatPatientId } from "@/domain/displayIds";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { ClientName } from "./ClientName";

interface ClientLinkProps {
  client: PersonName & { id: number; uid: string };
}

/** A client's number and name, which lead to the file. */
export function ClientLink({ client }: ClientLinkProps) {
  // May be empty; then the slash is left out too and the number stands alone as the link.
  const name = formatName(client);
  return (
    <LocalizedLink to="admin-single-client" params={{ uid: client.uid }}>
      {formatPatientId(client.id)}
      {name && " / "}
      {name && <ClientName>{name}</ClientName>}
    </LocalizedLink>
  );
}
