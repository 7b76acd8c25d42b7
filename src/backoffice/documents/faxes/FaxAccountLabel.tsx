/*
 * Names the owner of a fax by the first source that has one: "N/A" without an account, a link for
 * a patient, else the name in the payload of `acquired_patient`, with badges for the source and
 * the program if they are known.
 */
import { fail } from "@/core/utilities/fail";
import { formatName } from "@/core/utilities/formatName";
import { ClientLink } from "../../clients/ClientLink";
import { ClientName } from "../../clients/ClientName";
import { OriginBadge } from "../../clients/OriginBadge";
import { ProgramBadge } from "../../clients/ProgramBadge";
import { readLeadDetails } from "../../clients/readLeadDetails";
import type { fax_detailsFragment } from "./Fax.generated";

/** Whose fax it is: a patient's, a lead's or nobody's yet. */
export function FaxAccountLabel({ account }: { account: fax_detailsFragment["account"] }) {
  if (!account) return "N/A";
  const { patient, acquired_patient, attribution } = account;

  if (patient) return <ClientLink client={patient} />;
  // There is nothing to name here. In `FaxesTable` an error from this label costs only its own
  // cell.
  if (!acquired_patient) return fail("Fax is linked to an unknown account");
  return (
    <>
      <ClientName>{formatName(readLeadDetails(acquired_patient.payload))}</ClientName>
      {(attribution?.source || attribution?.program) && <br />}
      {attribution?.source && <OriginBadge origin={attribution.source} />}
      {attribution?.program && <ProgramBadge program={attribution.program} />}
    </>
  );
}
