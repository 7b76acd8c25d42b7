import type { ComponentProps } from "react";
import type { config_patient_status_enum } from "@/schema/generated/enumerations";
import { ClientLink } from "./ClientLink";
import { PatientStatusBadge } from "./PatientStatusBadge";

interface QueuedClientProps {
  client: ComponentProps<typeof ClientLink>["client"] & { status: config_patient_status_enum };
}

/** For whom staff are about to do something: who has left the pharmacy bears a mark. */
export function QueuedClient({ client }: QueuedClientProps) {
  return (
    <>
      <ClientLink client={client} />
      {client.status === "DROP" && (
        <>
          {" "}
          <PatientStatusBadge status="DROP" />
        </>
      )}
    </>
  );
}
