/*
 * Parses the generated schema text, then tightens some of its scalars in place. A scalar that
 * `buildSchema` reads from text accepts any value, so the second step is what makes a wrong date
 * fail. `json` and `jsonb` are left open.
 */
import { buildSchema, GraphQLError, type GraphQLScalarType, Kind, type ValueNode } from "graphql";
import { buildSchemaText } from "./buildSchemaText";
import type { Dictionary } from "./dictionary/model";

const textScalars = ["date", "point", "timestamp", "timestamptz", "uuid"];
const numberScalars = ["float8", "numeric"];

/** The schema as `graphql` works with it. Scalars refuse what the engine refuses: a bare number for a date, for one. */
export function buildGraphqlSchema(dictionary: Dictionary) {
  const schema = buildSchema(buildSchemaText(dictionary));
  for (const name of textScalars) takeOnly(schema.getType(name) as GraphQLScalarType, isText, [Kind.STRING]);
  for (const name of numberScalars) {
    takeOnly(schema.getType(name) as GraphQLScalarType, isNumber, [Kind.INT, Kind.FLOAT, Kind.STRING]);
  }
  return schema;
}

/**
 * Both ways in need a check: variables pass through `parseValue`, values written in the document
 * through `parseLiteral`. The old `parseLiteral` is taken first, because the new one hands
 * accepted nodes on to it.
 */
function takeOnly(scalar: GraphQLScalarType, accepts: (value: unknown) => boolean, literals: Kind[]) {
  const readLiteral = scalar.parseLiteral.bind(scalar);
  scalar.parseValue = (value) => {
    if (accepts(value)) return value;
    throw new GraphQLError(`${scalar.name} cannot take ${JSON.stringify(value)}`);
  };
  scalar.parseLiteral = (node: ValueNode, variables) => {
    if (!literals.includes(node.kind)) throw new GraphQLError(`${scalar.name} cannot take this value`, { nodes: node });
    return readLiteral(node, variables);
  };
}

function isText(value: unknown) {
  return typeof value === "string";
}

function isNumber(value: unknown) {
  // Numbers may come as text: "12.5" passes and "abc" fails. Blank text needs its own test, since
  // `Number(" ")` is 0.
  return (
    typeof value === "number" || (typeof value === "string" && value.trim() !== "" && !Number.isNaN(Number(value)))
  );
}
