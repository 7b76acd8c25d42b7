/** The text of each value of an enumeration, for a column and its filter. */
export function describeValues<Value extends string>(
  enumeration: Readonly<Record<string, Value>>,
  describe: (value: Value) => string,
) {
  return Object.fromEntries(Object.values(enumeration).map((value) => [value, describe(value)])) as Record<
    Value,
    string
  >;
}
