import { useParams } from "react-router-dom";
import { fail } from "@/core/utilities/fail";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { Loader } from "@/kit/feedback/Loader";
import { SingleClientDocument } from "../SingleClient.generated";
import { ClientFile } from "./ClientFile";

/** One client: who they are, what they take, what waits, and what can be done about it. */
export function SingleClientScreen() {
  const { uid = "" } = useParams();
  const client = useLiveRecord(SingleClientDocument, { uid }, (data) => data.client ?? fail("There is no such client"));
  return client ? <ClientFile key={uid} client={client} /> : <Loader />;
}
