import type { Worker } from "./worker";

/**
 * Staff may correct a client's address after somebody has opened the link that went to the wrong one. A password that was
 * chosen there and whose own address was never confirmed ends as well: it would open the file, and keep the client from
 * getting another link.
 */
export const endedSignUps: Worker = {
  follows: ["patient"],
  work: async (query, { signIn }, people = null) => {
    const corrected = await query<{ uid: string; at: Date }>(
      `select uid, auth_tokens_invalidated_at as at from patient
       where not signed_up and auth_tokens_invalidated_at is not null and ($1::text[] is null or uid = any ($1))
         and exists (select from acquired_patient where lead_uid = uid)`,
      [people],
    );
    for (const { uid, at } of corrected) {
      const user = await signIn.getUser(uid);
      // The file learns only with the next session that an address was confirmed.
      if (!user?.passwordSetAt || user.emailVerified || user.passwordSetAt >= at) continue;
      await signIn.deleteUser(uid);
      await query("update acquired_patient set has_credentials = false where lead_uid = $1", [uid]);
    }
  },
};
