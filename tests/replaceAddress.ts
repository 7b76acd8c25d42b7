import type { TestBackEnd } from "./fixtures";

/** What a patient does on another device: changes the street of an address, which makes a new one in its place. */
export async function replaceAddress(backEnd: TestBackEnd, replacedId: number, address_line1: string) {
  const {
    id: _id,
    created_at: _created,
    updated_at: _updated,
    ...others
  } = (await backEnd.row("address", replacedId))!;
  const next = await backEnd.insert("address", { ...others, address_line1 });
  const { uid, default_address_id } = (await backEnd.row("patient", String(others.patient_uid)))!;
  if (default_address_id === replacedId) await backEnd.update("patient", String(uid), { default_address_id: next.id });
  for (const { id } of await backEnd.rows("order", { address_id: replacedId, status: "PENDING" })) {
    await backEnd.update("order", Number(id), { address_id: next.id });
  }
  await backEnd.update("address", replacedId, { deleted_at: new Date() });
  return Number(next.id);
}
