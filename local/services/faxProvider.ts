/*
 * Settles waiting outbound faxes in two steps: it selects the pending ones, then writes the
 * outcome and its details in one update.
 */
import { isLive, type Worker } from "./worker";

/** Sends what staff fax. Numbers ending in 0000 never answer. */
export const faxProvider: Worker = {
  follows: ["fax"],
  work: async (query) => {
    const faxes = await query<{ id: number }>(
      `select id from fax where direction = 'OUTBOUND' and outbound_send_status = 'PENDING'
         and deleted_at is null and ${isLive("created_at")}`,
    );
    if (faxes.length === 0) return;
    // The new status is no longer PENDING, so a later run does not pick the same fax again. The
    // details are merged into the properties already there.
    await query(
      `update fax set srfax_guid = 'local-' || id,
         outbound_send_status = case when outbound_to_number like '%0000' then 'FAILED' else 'SENT' end,
         properties = properties || case when outbound_to_number like '%0000'
           then '{"SentStatus": "Failed", "Error": "No answer"}'::jsonb
           else '{"SentStatus": "Sent", "Pages": "1"}'::jsonb end
       where id = any ($1::int[])`,
      [faxes.map(({ id }) => id)],
    );
  },
};
