import type { Resource, ResourceLanguage } from "i18next";

const english = import.meta.glob<ResourceLanguage>("./en/*.json", { eager: true, import: "default" });
const french = import.meta.glob<ResourceLanguage>("./fr/*.json", { eager: true, import: "default" });

/** Every text of the application, by language and namespace. A namespace is a file of that name in each language's folder. */
export const translationResources: Resource = {
  en: byNamespace(english),
  fr: byNamespace(french),
};

export const namespaces = Object.keys(translationResources.en ?? {});

function byNamespace(files: Record<string, ResourceLanguage>): ResourceLanguage {
  return Object.fromEntries(
    Object.entries(files).map(([path, texts]) => [path.slice("./en/".length, -".json".length), texts]),
  );
}
