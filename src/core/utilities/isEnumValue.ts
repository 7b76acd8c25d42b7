/** A test for the values of an enumeration: `isEnumValue(config_order_status_enum)(text)`. */
export function isEnumValue<Value extends string | number>(enumeration: Readonly<Record<string, Value>>) {
  const values = new Set<unknown>(Object.values(enumeration));
  return (value: unknown): value is Value => values.has(value);
}
