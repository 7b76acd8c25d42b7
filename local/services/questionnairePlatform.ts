/*
 * Gives live consultations without a form address one built from their own id, while a form id
 * already set stays.
 */
import { publicAddress } from "../ports";
import { isLive, type Worker } from "./worker";

/** Prepares the questionnaire of each new consultation. */
export const questionnairePlatform: Worker = {
  follows: ["form_consultation"],
  work: async (query) => {
    const consultations = await query<{ id: string }>(
      `select id from form_consultation where form_fill_url is null and ${isLive("created_at")}`,
    );
    // Rows filled below no longer match, so the run woken by that update ends here.
    if (consultations.length === 0) return;
    await query(
      `update form_consultation set form_id = coalesce(form_id, id::text), form_fill_url = $2 || id
       where id = any ($1::uuid[])`,
      [consultations.map(({ id }) => id), `${publicAddress("services")}/forms/`],
    );
  },
};
