import { sendEmail } from "../functions/sendEmail";
import type { Worker } from "./worker";

/** Tells who asked for a price that it is there. */
export const priceQuoteMail: Worker = {
  follows: ["price_quote"],
  work: async (query, { outbox }) => {
    const quotes = await query<{ email: string; language: string; path: string }>(
      `select email, language, path from price_quote
       where status = 'SENT' and deleted_at is null and updated_at > now() - interval '15 minutes'`,
    );
    for (const { email, language, path } of quotes) {
      // A quote that changes after it was sent is not announced again.
      if (outbox.messages.some((message) => message.text.includes(path))) continue;
      if (language === "en") sendEmail({ outbox }, "priceQuote", "en", email, `/price-request${path}`);
      else sendEmail({ outbox }, "priceQuote", "fr", email, `/fr/demande-de-prix${path}`);
    }
  },
};
