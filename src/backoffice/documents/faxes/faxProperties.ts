import { z } from "zod";
import { titleCase } from "@/core/utilities/titleCase";
import type { fax_detailsFragment } from "./Fax.generated";

const text = z.string().nullish();

/** What the fax providers tell of a fax; each fills other fields. */
const faxPropertiesSchema = z.object({
  From: text,
  To: text,
  NumPagesBilled: z.number().nullish(),
  NumPages: text,
  Pages: text,
  Error: text,
  ErrorCode: text,
  SentStatus: text,
  Status: text,
  StatusCode: text,
});

export type FaxProperties = z.infer<typeof faxPropertiesSchema>;

/** Throws for a record of another shape. */
export function parseFaxProperties(properties: unknown): FaxProperties {
  return faxPropertiesSchema.parse(properties);
}

type ProviderIds = Pick<fax_detailsFragment, "hellofax_guid" | "srfax_guid">;

export function getFaxProvider({ hellofax_guid, srfax_guid }: ProviderIds) {
  if (hellofax_guid) return "HelloFax";
  return srfax_guid ? "SRFax" : "Twilio";
}

const hellofaxStatuses: Record<string, string> = {
  T: "Transmitting",
  P: "Pending",
  S: "Success",
  E: "Error",
  H: "On Hold",
};

/** How the provider itself calls the state of the fax. */
export function getProviderStatus(fax: ProviderIds, { StatusCode, SentStatus, Status }: FaxProperties) {
  switch (getFaxProvider(fax)) {
    case "HelloFax":
      return hellofaxStatuses[StatusCode ?? ""];
    case "SRFax":
      return SentStatus;
    case "Twilio":
      return titleCase(Status);
  }
}
