/** Where the company is reached. Texts name these values in double braces, so each stands here only. */
export const contactDetails = {
  website: "https://www.orpix.example",
  helpCentre: "https://help.orpix.example",
  supportEmail: "support@orpix.example",
  /** With non-breaking hyphens, so that no line ends inside it. */
  supportPhone: "1‑800‑555‑0199",
};
