import type { Database, TextParameter } from "./database";

/** How many plans are kept, of a megabyte each: enough for the screens in use. */
const mostPlans = 100;

/**
 * The database takes several times as long to plan what a screen asks as to look it up. What is asked again, by whomever, is
 * planned once.
 */
export function planOnce(query: Database["query"]): Database["repeat"] {
  /** The name of each statement's plan, the one used last at the end. A statement that came only once has none. */
  const plans = new Map<string, Promise<string | undefined> | undefined>();
  let count = 0;

  const plan = (sql: string) => {
    count += 1;
    const name = `plan_${count}`;
    // What cannot be planned says why when it is run without.
    return query(`prepare ${name} as ${sql}`).then(
      () => name,
      () => undefined,
    );
  };

  const findPlan = (sql: string) => {
    const found = plans.get(sql) ?? (plans.has(sql) ? plan(sql) : undefined);
    plans.delete(sql);
    plans.set(sql, found);
    return found;
  };

  const forgetOldest = async () => {
    const [oldest = ""] = plans.keys();
    const found = plans.get(oldest);
    plans.delete(oldest);
    const name = await found;
    if (name) await query(`deallocate ${name}`);
  };

  return async <Row>(sql: string, parameters: TextParameter[]) => {
    const values = parameters.map(toLiteral).join(", ");
    const name = await findPlan(sql);
    if (plans.size > mostPlans) forgetOldest().catch(() => {});
    // No text can hold a zero, which would end the statement here: the database refuses it as a parameter.
    if (!name || values.includes("\0")) return query<Row>(sql, parameters);
    return query<Row>(`execute ${name}${values && `(${values})`}`);
  };
}

function toLiteral(value: TextParameter): string {
  if (value === null) return "null";
  if (typeof value === "string") return `'${value.replaceAll("'", "''")}'`;
  const items = value.map((item) => (item === null ? "null" : `"${item.replace(/["\\]/g, "\\$&")}"`));
  return toLiteral(`{${items.join(",")}}`);
}
