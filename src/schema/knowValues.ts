import { workedOutTexts } from "./dictionary/enumTables";
import type { Column, ComputedField, Dictionary } from "./dictionary/model";

/** The schema as the application's types have it: what is plain text to the back end has the type of its values. */
export function knowValues(dictionary: Dictionary): Dictionary {
  const know = <Field extends Column | ComputedField>(field: Field) => ({ ...field, type: field.values ?? field.type });
  const tables = [...dictionary.tables].map(
    ([name, table]) =>
      [name, { ...table, columns: table.columns.map(know), computedFields: table.computedFields.map(know) }] as const,
  );
  return {
    ...dictionary,
    tables: new Map(tables),
    enumerations: new Map([...dictionary.enumerations, ...workedOutTexts]),
  };
}
