/*
 * Stacks the sidebar's cards for one client. The cards get the whole record, except the one of
 * follow-up programs, which gets just the programs and the origin.
 */
import type { ClientRecord } from "../ClientRecord";
import { ConsentsCard } from "./sidebar/ConsentsCard";
import { FollowUpProgramsCard } from "./sidebar/FollowUpProgramsCard";
import { GroupInfoCard } from "./sidebar/GroupInfoCard";
import { HealthProfileCard } from "./sidebar/HealthProfileCard";
import { RecentActivity } from "./sidebar/RecentActivity/RecentActivity";

/** What waits for a decision, and what to bear in mind about the client. */
export function ClientSidebar({ client }: { client: ClientRecord }) {
  // Programs need an origin to be shown with. The length is compared with 0 because React would
  // print a bare 0.
  const { origin, follow_up_programs } = client;
  return (
    <>
      <RecentActivity client={client} />
      <HealthProfileCard client={client} />
      <GroupInfoCard client={client} />
      {origin && follow_up_programs.length > 0 && (
        <FollowUpProgramsCard followUpPrograms={follow_up_programs} patientOrigin={origin} />
      )}
      <ConsentsCard client={client} />
    </>
  );
}
