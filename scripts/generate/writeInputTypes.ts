import {
  type GraphQLInputType,
  type GraphQLSchema,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
} from "graphql";

/** How the application holds a value of each scalar. JSON is of unknown shape until the reader has looked. */
export const scalarTypes = {
  date: "string",
  float8: "number",
  json: "unknown",
  jsonb: "unknown",
  numeric: "number",
  point: "string",
  timestamp: "string",
  timestamptz: "string",
  uuid: "string",
};

const plainTypes: Record<string, string> = { ...scalarTypes, Int: "number", String: "string", Boolean: "boolean" };

/** TypeScript for the inputs and enumerations of the schema, which the types of documents refer to. */
export function writeInputTypes(schema: GraphQLSchema) {
  const blocks = Object.values(schema.getTypeMap()).flatMap((type) => {
    if (type.name.startsWith("__")) return [];
    if (isEnumType(type)) {
      return `export type ${type.name} = ${type
        .getValues()
        .map(({ name }) => JSON.stringify(name))
        .join(" | ")};`;
    }
    if (!isInputObjectType(type)) return [];
    const fields = Object.values(type.getFields()).map((field) => {
      const isRequired = isNonNullType(field.type) && field.defaultValue === undefined;
      return `  ${field.name}${isRequired ? "" : "?"}: ${getInputType(field.type)};`;
    });
    return `export interface ${type.name} {\n${fields.join("\n")}\n}`;
  });
  return `// Made by "npm run generate" from the dictionary.\n\n${blocks.join("\n\n")}\n`;
}

function getInputType(type: GraphQLInputType): string {
  if (isNonNullType(type)) return getValueType(type.ofType);
  return `${getValueType(type)} | null`;
}

function getValueType(type: GraphQLInputType): string {
  if (isListType(type)) return `ReadonlyArray<${getInputType(type.ofType)}>`;
  return isNonNullType(type) ? getValueType(type.ofType) : (plainTypes[type.name] ?? type.name);
}
