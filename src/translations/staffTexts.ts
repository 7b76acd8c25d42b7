/*
 * Importing this module registers the staff's texts, those about orders included, which `addTexts`
 * parses at the first read.
 */
import "./orderTexts";
import { addTexts } from "./translationResources";

// Vite resolves the pattern while building, so it has to stay a literal.
addTexts(
  import.meta.glob<string>(
    "./{en,fr}/{adminClients,adminConsultations,adminFaxes,adminMedication,adminOrdersToCreate,adminPatientsCare,adminPrescriptionRenewals,adminPriceQuotes,adminReports,adminSearch,opsManager}.json",
    {
      eager: true,
      query: "?raw",
      import: "default",
    },
  ),
);
