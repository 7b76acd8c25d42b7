import type { contactDetails } from "./contactDetails";
import type { TextValues } from "./texts.generated";

type Namespace = keyof TextValues;

/** Texts name the contact details as values too, and get them without being told. */
type ValuesOf<In extends Namespace, Key> = Exclude<
  TextValues[In][Key & keyof TextValues[In]],
  keyof typeof contactDetails
>;

type PlainKeys<In extends Namespace> = {
  [Key in keyof TextValues[In]]: [ValuesOf<In, Key>] extends [never] ? Key : never;
}[keyof TextValues[In]];

type KeyWithNamespace = { [In in Namespace]: `${In}:${keyof TextValues[In] & string}` }[Namespace];

/** A key with its namespace, as a table of tabs or menu entries holds it. Its text takes no values. */
export type TextKey = { [In in Namespace]: `${In}:${PlainKeys<In> & string}` }[Namespace];

/** The part before the last words of a group of keys, such as "login:form.fields"; no other text is one. */
export type TextPrefix<Prefix extends string> = Prefix extends `${infer In extends Namespace}:${infer Group}`
  ? [Extract<keyof TextValues[In], `${Group}.${string}`>] extends [never]
    ? never
    : Prefix
  : never;

/** The namespace whose keys a screen may write without its name. */
type OwnNamespace<Listed> = Listed extends readonly [infer First, ...unknown[]]
  ? First & Namespace
  : Listed & Namespace;

type ValueNames<Own extends Namespace, Key> = Key extends keyof TextValues[Own]
  ? ValuesOf<Own, Key>
  : Key extends `${infer Other extends Namespace}:${infer Rest}`
    ? ValuesOf<Other, Rest>
    : never;

type Arguments<Names> = [Names] extends [never]
  ? []
  : [values: { [Name in Names & string]: Name extends "count" ? number : string | number }];

declare module "i18next" {
  interface CustomTypeOptions {
    defaultNS: "common";
    /** The names of the namespaces only: unfolding every key for each screen takes the compiler seconds. */
    resources: { [In in Namespace]: Record<never, string> };
  }

  /** Takes a key of the screen's own namespace, or any other with its name before it. */
  interface TFunction<Ns, KPrefix> {
    // biome-ignore lint/style/useShorthandFunctionType: it joins the library's interface of this name.
    <Key extends keyof TextValues[OwnNamespace<Ns>] | KeyWithNamespace>(
      key: Key,
      ...values: Arguments<ValueNames<OwnNamespace<Ns>, Key>>
    ): string;
  }
}
