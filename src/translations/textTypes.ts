import type { contactDetails } from "./contactDetails";
import type { Texts } from "./texts.generated";

type KeyWithNamespace = { [Namespace in keyof Texts]: `${Namespace}:${keyof Texts[Namespace] & string}` }[keyof Texts];

type PlainKeys<Namespace> = {
  [Key in keyof Namespace]: string extends Namespace[Key] ? Key : never;
}[keyof Namespace];

/** A key with its namespace, as a table of tabs or menu entries holds it. Its text takes no values. */
export type TextKey = {
  [Namespace in keyof Texts]: `${Namespace}:${PlainKeys<Texts[Namespace]> & string}`;
}[keyof Texts];

declare module "i18next" {
  interface CustomTypeOptions {
    defaultNS: "common";
    resources: Texts & { everyNamespace: Record<KeyWithNamespace, string> };
    /** `t("common:cancel")` holds in every screen, whichever namespaces it lists. */
    fallbackNS: "everyNamespace";
    /** The generated keys are whole paths already. */
    keySeparator: false;
    strictInterpolationChecks: true;
    defaultVariables: typeof contactDetails;
  }
}
