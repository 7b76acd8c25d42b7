/** The languages an invoice can be printed in. */
export const InvoiceLanguage = {
  French: "fr",
  English: "en",
} as const;
export type InvoiceLanguage = (typeof InvoiceLanguage)[keyof typeof InvoiceLanguage];
