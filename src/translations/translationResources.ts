import type { Resource } from "i18next";

/** Every text of the application, by language and namespace. A namespace is a file of that name in each language's folder. */
export const translationResources = { en: {}, fr: {} } satisfies Resource;

addTexts(
  import.meta.glob<string>(
    // What only staff read comes with their pages: `staffTexts.ts`, `orderTexts.ts`.
    [
      "./{en,fr}/*.json",
      "!./*/{adminClients,adminConsultations,adminFaxes,adminMedication,adminOrders,adminOrdersToCreate,adminPatientsCare,adminPrescriptionRenewals,adminPriceQuotes,adminReports,adminSearch,opsManager}.json",
    ],
    { eager: true, query: "?raw", import: "default" },
  ),
);

export const namespaces = Object.keys(translationResources.en);

/** Each file is parsed when somebody first reads a text of it: a page shows those of a few. */
export function addTexts(files: Record<string, string>) {
  for (const [path, json] of Object.entries(files)) {
    const [, language, namespace] = path.match(/(en|fr)\/(\w+)\.json$/) as unknown as [string, "en" | "fr", string];
    const texts = translationResources[language];
    Object.defineProperty(texts, namespace, {
      enumerable: true,
      configurable: true,
      get: () => {
        const value = JSON.parse(json);
        Object.defineProperty(texts, namespace, { value, enumerable: true });
        return value;
      },
    });
  }
}
