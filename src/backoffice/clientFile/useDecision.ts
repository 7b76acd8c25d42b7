import { titleCase } from "@/core/utilities/titleCase";
import type { Unchanged } from "@/kit/data/recordChange";
import { saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import type { ClientRecord } from "./ClientRecord";
import { SingleClientDocument } from "./SingleClient.generated";

/**
 * Returns how something that a client has sent gets its status. When a colleague has decided on it meanwhile, that holds, and
 * is told.
 */
export function useDecision<Status extends string>(
  clientUid: string,
  find: (client: ClientRecord) => { status: Status } | undefined,
) {
  const readClient = useReadNow(SingleClientDocument, ({ client }) => client);
  const readAgain = async () => {
    const client = await readClient({ uid: clientUid });
    return client && find(client);
  };

  return (seen: { status: Status }, status: Status, send: (unchanged: Unchanged) => Promise<object | undefined>) =>
    saveChange({
      begun: seen,
      wanted: { status },
      send: ({ unchanged }) => send(unchanged),
      readAgain,
      describe: (now) => titleCase(now.status),
    });
}
