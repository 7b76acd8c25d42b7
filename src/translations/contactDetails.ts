/** Where the company is reached. Texts name these values in double braces, so that each stands here only. */
export const contactDetails = {
  website: "https://www.orpix.example",
  /** Each language has a section of its own, which the texts append. */
  helpCentre: "https://help.orpix.example",
  customerSurvey: "https://survey.orpix.example/customer",
  supportEmail: "support@orpix.example",
  /** With non-breaking hyphens, so that no line ends inside it. */
  supportPhone: "1‑800‑555‑0199",
  facebookPage: "https://www.orpix.example/facebook",
  instagramPage: "https://www.orpix.example/instagram",
  twitterPage: "https://www.orpix.example/twitter",
  /** The public drug insurer of Québec. */
  ramqWebsite: "https://www.ramq.gouv.qc.ca",
};
