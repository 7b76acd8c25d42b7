import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { Loader } from "@/kit/feedback/Loader";
import { SingleClientDocument } from "../SingleClient.generated";
import { ClientFile } from "./ClientFile";

/** One client: who they are, what they take, what waits, and what can be done about it. */
export function SingleClientScreen() {
  const { t } = useTranslation("adminCommon");
  const { uid = "" } = useParams();
  const client = useLiveRecord(SingleClientDocument, { uid }, (data) => data.client ?? null);

  // A lead, for one, has a uid and no file.
  if (client === null) return <p role="status">{t("open.notFound", { type: t("open.type.patient"), id: uid })}</p>;
  return client ? <ClientFile key={uid} client={client} /> : <Loader />;
}
