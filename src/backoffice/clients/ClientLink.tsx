import { formatPatientIdAndName } from "@/domain/displayIds";
import { LocalizedLink } from "@/kit/links/LocalizedLink";

interface ClientLinkProps {
  client: Parameters<typeof formatPatientIdAndName>[0] & { uid: string };
}

/** A client's number and name, which lead to the file. */
export function ClientLink({ client }: ClientLinkProps) {
  return (
    <LocalizedLink to="admin-single-client" params={{ uid: client.uid }}>
      {formatPatientIdAndName(client)}
    </LocalizedLink>
  );
}
