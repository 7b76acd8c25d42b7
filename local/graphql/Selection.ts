import {
  type FieldNode,
  type FragmentDefinitionNode,
  GraphQLIncludeDirective,
  type GraphQLObjectType,
  type GraphQLSchema,
  GraphQLSkipDirective,
  getArgumentValues,
  getDirectiveValues,
  type SelectionSetNode,
} from "graphql";
import { OperationRefusal } from "./OperationRefusal";

/** How often an object tells the same, under whatever names and with whatever arguments. */
const mostRepetitions = 3;

/** What a document asks of one object: answer keys with the fields behind them, fragments written out. */
export class Selection {
  readonly fields = new Map<string, SelectedField>();

  constructor(
    private readonly request: SelectionRequest,
    private readonly typeName: string,
    sets: (SelectionSetNode | undefined)[],
  ) {
    for (const set of sets) if (set) this.collect(set);
  }

  private collect(set: SelectionSetNode) {
    for (const node of set.selections) {
      const { variables, fragments } = this.request;
      if (getDirectiveValues(GraphQLSkipDirective, node, variables)?.if === true) continue;
      if (getDirectiveValues(GraphQLIncludeDirective, node, variables)?.if === false) continue;
      if (node.kind === "FragmentSpread") this.collect(fragments.get(node.name.value)!.selectionSet);
      else if (node.kind === "InlineFragment") this.collect(node.selectionSet);
      else this.add(node);
    }
  }

  private add(node: FieldNode) {
    const key = node.alias?.value ?? node.name.value;
    // The database cuts longer names.
    if (Buffer.byteLength(key) > 63) throw new OperationRefusal("validation-failed", `The name ${key} is too long`);
    const known = this.fields.get(key);
    if (known) {
      known.nodes.push(node);
      return;
    }
    const { value: name } = node.name;
    const others = [...this.fields.values()].filter((field) => field.name === name);
    if (others.length === mostRepetitions && !this.typeName.endsWith("_root"))
      throw new OperationRefusal("validation-failed", `An object tells its ${name} at most ${mostRepetitions} times`);
    this.fields.set(key, new SelectedField(this.request, this.typeName, [node]));
  }
}

export interface SelectionRequest {
  schema: GraphQLSchema;
  fragments: Map<string, FragmentDefinitionNode>;
  variables: Record<string, unknown>;
}

/** One field, perhaps asked for in several places of the document. */
export class SelectedField {
  constructor(
    private readonly request: SelectionRequest,
    private readonly parentType: string,
    readonly nodes: FieldNode[],
  ) {}

  get name() {
    return this.nodes[0]!.name.value;
  }

  /** The arguments with their variables filled in; absent ones are left out. */
  get arguments(): Record<string, unknown> {
    const type = this.request.schema.getType(this.parentType) as GraphQLObjectType;
    return getArgumentValues(type.getFields()[this.name]!, this.nodes[0]!, this.request.variables);
  }

  /** What is asked of the object or objects behind the field. */
  select(typeName: string) {
    return new Selection(
      this.request,
      typeName,
      this.nodes.map((node) => node.selectionSet),
    );
  }
}
