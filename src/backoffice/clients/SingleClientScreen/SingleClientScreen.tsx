import { useParams } from "react-router-dom";
import { fail } from "@/core/utilities/fail";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Loader } from "@/kit/feedback/Loader";
import { SingleClientDocument } from "../SingleClient.generated";
import { ClientFile } from "./ClientFile";

/** One client: who they are, what they take, what waits, and what can be done about it. */
export function SingleClientScreen() {
  const { uid = "" } = useParams();
  const { data, previousData, error } = useLiveQuery(SingleClientDocument, { variables: { uid } });
  const answer = data ?? previousData;
  const client = answer?.client;

  if (!answer && error) throw error;
  if (data && !client) fail("There is no such client");
  // The answer before may be that of another client.
  if (client?.uid !== uid) return <Loader />;

  return <ClientFile key={uid} client={client} />;
}
