/*
 * Puts together the pharmacy's e-mails in English or French and hands them to the outbox. The
 * caller picks a kind and a language and gives one piece of content, which goes below the fixed
 * sentence. Whether that content is a link or a code is told by its first character alone.
 */
import type { BackEnd } from "../backEnd";
import { publicAddress } from "../ports";

/**
 * `text` ends with a colon because the code or link follows it after a blank line.
 */
interface Text {
  subject: string;
  text: string;
}

/** The pharmacy's e-mails, each with one code or link. */
const emails = {
  code: {
    en: { subject: "Your sign-up code", text: "Enter this code to confirm your e-mail address:" },
    fr: { subject: "Votre code d’inscription", text: "Entrez ce code pour confirmer votre adresse courriel :" },
  },
  resetPassword: {
    en: { subject: "Choose a new password", text: "Follow this link to choose a new password:" },
    fr: {
      subject: "Choisissez un nouveau mot de passe",
      text: "Suivez ce lien pour choisir un nouveau mot de passe :",
    },
  },
  createPassword: {
    en: { subject: "Create your password", text: "Follow this link to create a password for your account:" },
    fr: {
      subject: "Créez votre mot de passe",
      text: "Suivez ce lien pour créer un mot de passe pour votre compte :",
    },
  },
  verifyEmail: {
    en: { subject: "Confirm your e-mail address", text: "Follow this link to confirm your e-mail address:" },
    fr: { subject: "Confirmez votre adresse courriel", text: "Suivez ce lien pour confirmer votre adresse courriel :" },
  },
  signUp: {
    en: { subject: "Your pharmacy is waiting for you", text: "Follow this link to create your account:" },
    fr: { subject: "Votre pharmacie vous attend", text: "Suivez ce lien pour créer votre compte :" },
  },
  priceQuote: {
    en: { subject: "Your price request", text: "The price of your medication is ready:" },
    fr: { subject: "Votre demande de prix", text: "Le prix de vos médicaments est prêt :" },
  },
} satisfies Record<string, Record<"en" | "fr", Text>>;

/** `content` is a code, or the path of a page. */
export function sendEmail(
  { outbox }: Pick<BackEnd, "outbox">,
  kind: keyof typeof emails,
  language: "en" | "fr",
  to: string,
  content: string,
) {
  const { subject, text } = emails[kind][language];
  // A path such as `/sign-up?token=...` gets the application's public address in front and is
  // listed in `links`. A code stays as it is and leaves `links` empty, so a path without its
  // leading slash would be sent as a code.
  const isPath = content.startsWith("/");
  const shown = isPath ? publicAddress("app") + content : content;
  outbox.send({ channel: "email", to, subject, text: `${text}\n\n${shown}`, links: isPath ? [shown] : [] });
}
