/**
 * Small checks of records from outside, for what loads with every page: a schema library weighs more than the rest of
 * the core. A check gives the value back, without fields that it does not know, or throws and names the place.
 */
export type Check<Value> = (value: unknown, place?: string) => Value;

export type Checked<ValueCheck> = ValueCheck extends Check<infer Value> ? Value : never;

type Fields = Record<string, Check<unknown>>;
/**
 * Keys whose check may return undefined, such as those wrapped in `isOptional`. The mapped type
 * turns the other keys into `never`, which the lookup at the end drops.
 */
type OptionalKeys<Shape extends Fields> = {
  [Key in keyof Shape]: undefined extends Checked<Shape[Key]> ? Key : never;
}[keyof Shape];
/**
 * Splits the keys in two, so that optional ones can be left out altogether and not merely be set
 * to undefined.
 */
type RecordOf<Shape extends Fields> = { [Key in Exclude<keyof Shape, OptionalKeys<Shape>>]: Checked<Shape[Key]> } & {
  [Key in OptionalKeys<Shape>]?: Checked<Shape[Key]>;
};

export const isText: Check<string> = (value, place) => (typeof value === "string" ? value : refuse(place, "a text"));

export const isFlag: Check<boolean> = (value, place) =>
  typeof value === "boolean" ? value : refuse(place, "true or false");

export const isNumber: Check<number> = (value, place) =>
  typeof value === "number" ? value : refuse(place, "a number");

export function isOneOf<Value extends string>(...values: readonly Value[]): Check<Value> {
  return (value, place) => values.find((each) => each === value) ?? refuse(place, `one of ${values.join(", ")}`);
}

/**
 * Lets undefined through only; null still reaches the inner check. `isNullable` does the reverse.
 */
export function isOptional<Value>(check: Check<Value>): Check<Value | undefined> {
  return (value, place) => (value === undefined ? undefined : check(value, place));
}

export function isNullable<Value>(check: Check<Value>): Check<Value | null> {
  return (value, place) => (value === null ? null : check(value, place));
}

export function isListOf<Value>(check: Check<Value>): Check<Value[]> {
  // Each level adds a dot and its index or key to the place, so a nested fault is named like
  // ".items.0.name".
  return (value, place = "") =>
    Array.isArray(value) ? value.map((item, index) => check(item, `${place}.${index}`)) : refuse(place, "a list");
}

export function isMapOf<Value>(check: Check<Value>): Check<Record<string, Value>> {
  return (value, place = "") => {
    const entries = Object.entries(isObject(value, place));
    return Object.fromEntries(entries.map(([key, item]) => [key, check(item, `${place}.${key}`)]));
  };
}

/**
 * Walks the keys of the shape, not those of the value, which is how unknown fields fall away. A
 * missing field reaches its check as undefined and is refused unless that check allows it.
 */
export function isRecord<Shape extends Fields>(shape: Shape): Check<RecordOf<Shape>> {
  return (value, place = "") => {
    const record = isObject(value, place);
    const entries = Object.entries(shape).map(([key, check]) => [key, check(record[key], `${place}.${key}`)] as const);
    // Undefined results are removed, so an absent optional field does not come back as a key.
    return Object.fromEntries(entries.filter(([, item]) => item !== undefined)) as RecordOf<Shape>;
  };
}

/** For a value whose faults must not stop the page. */
export function tryCheck<Value>(check: Check<Value>, value: unknown): { value?: Value; error?: unknown } {
  try {
    return { value: check(value) };
  } catch (error) {
    return { error };
  }
}

/**
 * Returns `never`, so it can stand as the other branch of an expression without widening its type.
 */
export function refuse(place = "", expected = "something else"): never {
  // Drops the leading dot: ".items.0.name" reads "items.0.name is not a text". At the top level,
  // where the place is empty, it says "The value".
  throw new TypeError(`${place.replace(/^\./, "") || "The value"} is not ${expected}`);
}

function isObject(value: unknown, place: string): Record<string, unknown> {
  // `typeof` gives "object" for null and for lists too, so both are ruled out by hand.
  if (typeof value !== "object" || value === null || Array.isArray(value)) refuse(place, "a record");
  return value as Record<string, unknown>;
}
