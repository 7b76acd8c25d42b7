import type { Database } from "../database/database";

/** What a finished order has left behind, and which rows of it: those of `finished` orders. */
const history = {
  order: "id in (select id from finished)",
  order_summary: "order_id in (select id from finished)",
  order_line_item: "order_id in (select id from finished)",
  order_confirmation: "order_id in (select id from finished)",
  invoice: "order_id in (select id from finished)",
  shipment: "order_id in (select id from finished)",
  shipment_status_update: "shipment_id in (select s.id from shipment s join finished f on f.id = s.order_id)",
  transaction: "invoice_id in (select i.id from invoice i join finished f on f.id = i.order_id)",
  invoice_line_item: "invoice_id in (select i.id from invoice i join finished f on f.id = i.order_id)",
  service: `id in (
    select l.service_id from invoice_line_item l join invoice i on i.id = l.invoice_id join finished f on f.id = i.order_id
  )`,
};

const isOfCrowd = (uid: string) => `${uid} like 'patient-%'`;
const people = {
  patient: isOfCrowd("uid"),
  account: isOfCrowd("uid"),
  address: isOfCrowd("patient_uid"),
  attribution: isOfCrowd("account_uid"),
  medication: isOfCrowd("patient_uid"),
  prescription: isOfCrowd("patient_uid"),
};

/** Makes the demo as large as a pharmacy of some years: some 22,000 patients and 61,000 orders, most of them done. */
export async function growPharmacy(database: Database) {
  await database.transaction(async (query) => {
    // Copies of right rows are right: nothing has to be worked out or checked again.
    await query("set local session_replication_role = replica");
    await findFinishedOrders(query);
    await copyRows(query, history, { count: 2, days: 28, step: 10_000 });
    await findFinishedOrders(query);
    await copyRows(query, { ...people, ...history }, { count: 79, days: 10, step: 100_000 });
  });
  await database.query("select summarize_people(array(select uid from patient))");
  await database.query("vacuum analyze");
}

async function findFinishedOrders(query: Database["query"]) {
  await query("drop table if exists finished");
  await query(`create temporary table finished on commit drop as
    select o.id from "order" o left join shipment s on s.order_id = o.id
    where ${isOfCrowd("o.patient_uid")} and (o.cancelled_at is not null or s.status = 'DELIVERED')`);
}

interface Copies {
  count: number;
  /** How much older each copy is than the one before. */
  days: number;
  /** How far its numbers are from those of the one before: more than there are. */
  step: number;
}

/** Adds copies of rows that belong together; each copy keeps together, and leaves what is not copied as it is. */
async function copyRows(query: Database["query"], tables: Record<string, string>, { count, days, step }: Copies) {
  for (const [table, where] of Object.entries(tables)) {
    const columns = await query<Column>(describeColumns, [table, Object.keys(tables)]);
    await query(
      `insert into "${table}" (${columns.map(({ name }) => `"${name}"`)}) overriding system value
       select ${columns.map((column) => copyValue(column, days / step))}
       from "${table}", generate_series(${step}, ${step * count}, ${step}) copy where ${where}`,
    );
  }
}

interface Column {
  name: string;
  type: string;
  /** Names its row, or another one that is copied. */
  isKey: boolean;
}

const describeColumns = `
  select attname::text as name, atttypid::regtype::text as type,
    exists (select from pg_index where indrelid = attrelid and indisunique and indkey::text = attnum::text)
    or exists (
      select from pg_constraint
      where contype = 'f' and conrelid = attrelid and conkey = array[attnum] and confrelid = any (select quote_ident(copied)::regclass from unnest($2::text[]) copied)
    ) as "isKey"
  from pg_attribute where attrelid = quote_ident($1)::regclass and attnum > 0 and not attisdropped`;

function copyValue({ name, type, isKey }: Column, daysByStep: number) {
  const column = `"${name}"`;
  if (isKey && type === "integer") return `${column} + copy`;
  if (isKey && type === "uuid") return `md5(${column}::text || copy)::uuid`;
  if (isKey) return `${column} || '-' || copy`;
  if (type === "date") return `${column} - (copy * ${daysByStep})::int`;
  if (type.startsWith("timestamp")) return `${column} - copy * interval '${daysByStep} days'`;
  return column;
}
