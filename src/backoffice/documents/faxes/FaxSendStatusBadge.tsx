import { addMinutes } from "date-fns";
import { useEffect, useReducer } from "react";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import { CloseIcon } from "@/kit/icons/pictures";
import type { fax_detailsFragment } from "./Fax.generated";

/** A fax that no provider has taken by then won't be sent any more, though its record stays as it is. */
const patienceInMinutes = 20;

/** What became of a fax that the pharmacy sent. */
export function FaxSendStatusBadge({ fax }: { fax: Pick<fax_detailsFragment, "created_at" | "outbound_send_status"> }) {
  const { outbound_send_status: status, created_at } = fax;
  const isOverdue = useHasCome(addMinutes(parseServerDate(created_at), patienceInMinutes));

  if (!status) return null;
  if (status === "SENT") return <Tag type="success">Sent</Tag>;
  if (status === "FAILED" || isOverdue) {
    return (
      <Tag type="danger">
        <CloseIcon className="orpix-icon" title="❌" />
      </Tag>
    );
  }
  return <Tag type="info">{titleCase(status)}</Tag>;
}

/** Whether a time is over. Draws again when it comes, since nothing else tells. */
function useHasCome(date: Date) {
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  const time = date.getTime();

  useEffect(() => {
    const wait = time - Date.now();
    if (wait < 0) return;
    const timer = setTimeout(drawAgain, wait + 1);
    return () => clearTimeout(timer);
  }, [time]);

  return time < Date.now();
}
