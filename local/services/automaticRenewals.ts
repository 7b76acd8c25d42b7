import { type Worker, workForEach } from "./worker";

/**
 * Makes the order of each automatic renewal three weeks ahead, so that the patient can still change or cancel it.
 * The first one arrives two days before the chosen date.
 */
export const automaticRenewals: Worker = {
  follows: ["patient", "medication"],
  work: async (query) => {
    const renewals = await query<{ uid: string; due: string; arrival: string }>(
      `select uid, due, greatest(due - case when due = auto_renew_start_date then 2 else 0 end, pharmacy_day())::text as arrival
       from patient, next_renewal_date(auto_renew_start_date, renewal_schedule, pharmacy_day()) as due
       where due <= pharmacy_day() + 21 and deleted_at is null and not dropped and owner_of(uid) is null
         and exists (
           select from medication
           where patient_uid = any (family(uid)) and auto_renew and medication.deleted_at is null)
         and not exists (
           select from "order"
           where patient_uid = uid and "order".renewal_schedule is not null and (
             renewal_of = due
             -- One that is still to come serves a date that was moved, or switched off and on again.
             or planned_arrival_date >= pharmacy_day() and "order".deleted_at is null and not is_cancelled("order".status)
               and (renewal_of between due - 10 and due + 10 or planned_arrival_date between due - 2 and due)))`,
    );
    await workForEach(query, renewals, async ({ uid, due, arrival }) => {
      const [order] = await query<{ id: number }>(
        `insert into "order" (patient_uid, planned_arrival_date, renewal_of, renewal_schedule, delivery_type, address_id,
           locker_id)
         select uid, $2::date, $3::date, renewal_schedule, coalesce(default_delivery_type, 'STANDARD'),
           case when default_delivery_type is distinct from 'PICK_UP' then address.id end,
           case when default_delivery_type = 'PICK_UP' then locker.id end
         from patient
         -- Without a place that was put away, the order asks for one.
         left join address on address.id = default_address_id and address.deleted_at is null
         left join locker on locker.id = default_locker_id and locker.deleted_at is null
         where uid = $1 returning id`,
        [uid, arrival, due],
      );
      await query(
        `insert into order_line_item (order_id, medication_id, product_id, packaging, schedule, requested_quantity)
         select $2, id, drug_id, packaging, schedule, requested_quantity
         from medication where patient_uid = any (family($1)) and auto_renew and deleted_at is null`,
        [uid, order!.id],
      );
    });
  },
};
