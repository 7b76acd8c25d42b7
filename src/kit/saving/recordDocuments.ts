import type { DocumentNode, FieldNode, OperationDefinitionNode } from "graphql";

type Columns = Record<string, unknown>;

/** Of a record, what a document asks for by the same names: its key. */
export function takeKey(document: DocumentNode, record: object) {
  const names = readOperation(document).variableDefinitions?.map(({ variable }) => variable.name.value) ?? [];
  return Object.fromEntries(names.filter((name) => name in record).map((name) => [name, (record as Columns)[name]]));
}

/** The table whose record an update writes: that of its first `update_…`. */
export function findUpdatedTable(document: DocumentNode) {
  const fields = readOperation(document).selectionSet.selections as FieldNode[];
  return fields
    .map(({ name }) => name.value)
    .find(isUpdate)!
    .replace(/^update_/, "");
}

/** The record that an update has found. */
export function findUpdatedRecord(answer: object | null | undefined) {
  const [, updated] = Object.entries(answer ?? {}).find(([name]) => isUpdate(name)) ?? [];
  return (updated as { returning: object[] } | null | undefined)?.returning[0];
}

/** The record that was asked for, beside any lists. A question about one of two kinds has found the one that is there. */
export function findAskedRecord(answer: object | null | undefined) {
  const isRecord = (field: unknown) => typeof field === "object" && field !== null && !Array.isArray(field);
  return Object.values(answer ?? {}).find(isRecord) as object | undefined;
}

function isUpdate(name: string) {
  return name.startsWith("update_");
}

function readOperation(document: DocumentNode) {
  return document.definitions.find(({ kind }) => kind === "OperationDefinition") as OperationDefinitionNode;
}
