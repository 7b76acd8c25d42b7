import { publicAddress } from "../ports";
import type { Worker } from "./worker";

const texts = {
  en: {
    path: "/price-request",
    subject: "Your price request",
    text: "Hello,\n\nThe price of your medication is ready:",
  },
  fr: {
    path: "/fr/demande-de-prix",
    subject: "Votre demande de prix",
    text: "Bonjour,\n\nLe prix de vos médicaments est prêt :",
  },
};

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
      const { path: page, subject, text } = texts[language === "en" ? "en" : "fr"];
      const link = `${publicAddress("app")}${page}${path}`;
      outbox.send({ channel: "email", to: email, subject, text: `${text}\n${link}`, links: [link] });
    }
  },
};
