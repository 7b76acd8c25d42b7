import { type Worker, workForEach } from "./worker";

/**
 * Makes the order of each automatic renewal three weeks ahead, so that the patient can still change or cancel it
 * (`local/database/sql/renewals.sql`).
 */
export const automaticRenewals: Worker = {
  follows: ["patient", "medication", "prescription", "order", "order_line_item"],
  work: async (query, _backEnd, people = null) => {
    const renewals = await query<{ uid: string; due: string }>(
      // With thousands on renewal, looking through all of them takes a second.
      `select uid, due::text from patient p, find_renewal_to_plan(p) due
       where renewal_schedule is not null and ($1::text[] is null or uid = any ($1)) and due is not null`,
      [people],
    );
    await workForEach(query, renewals, async ({ uid, due }) => {
      await query("select plan_renewal($1, $2)", [uid, due]);
    });
  },
};
