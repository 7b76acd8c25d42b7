import type { Dictionary } from "@/schema/dictionary/model";
import { listEnumerations } from "@/schema/listEnumerations";
import { getMemberKey } from "./getMemberKey";

/** Value sets that no screen compares with or lists. */
const unreadValueSets = new Set([
  "config_customer_journey_event_name_enum",
  "config_customer_journey_milestone_enum",
  "config_follow_up_status_enum",
  "config_gap_status_enum",
  "config_invoice_adjustment_code_enum",
  "config_locker_provider_enum",
  "config_medication_usage_enum",
  "config_renewal_schedule_code_enum",
  "config_service_type_enum",
  "config_sex_enum",
  "config_simple_status_enum",
]);

/** What mutations name in their conflict clauses and orderings. */
const namedByMutations = new Set([
  "account_constraint",
  "account_update_column",
  "form_consultation_constraint",
  "form_consultation_update_column",
  "order_by",
  "order_line_item_constraint",
  "patient_constraint",
  "patient_update_column",
  "pharmacy_constraint",
  "pharmacy_update_column",
]);

/**
 * A constant and a type for each enumeration. Screens import the exposed ones; the rest is the record of the schema,
 * reached through `allEnumerations`. Plain constants, so that a bundler drops what a page does not use.
 */
export function writeEnumerationsModule(dictionary: Dictionary) {
  const all = [...listEnumerations(dictionary)];
  const isExposed = (name: string) =>
    namedByMutations.has(name) || (/^config_.+_enum$/.test(name) && !unreadValueSets.has(name));

  const blocks = all.map(([name, values]) => {
    const members = values.map((value) => `  ${getMemberKey(value)}: ${JSON.stringify(value)},`).join("\n");
    if (!isExposed(name)) return `const ${name} = {\n${members}\n} as const;`;
    return [
      `export const ${name} = {\n${members}\n} as const;`,
      `export type ${name} = (typeof ${name})[keyof typeof ${name}];`,
    ].join("\n");
  });
  const record = `export const allEnumerations = {\n${all.map(([name]) => `  ${name},`).join("\n")}\n};`;
  return `// Made by "npm run generate" from the dictionary.\n\n${[...blocks, record].join("\n\n")}\n`;
}
