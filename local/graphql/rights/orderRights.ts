import { mine, ofOpenMedication } from "./ownRows";
import type { RoleRights } from "./rights";

const ofMyOrder = "t.order_id in @orders";
const ofMyInvoice = "t.invoice_id in @invoices";

/** An order whose content the patient may still change. */
const openOrders = `(
  select o.id from "order" o
  where o.patient_uid = @me and o.deleted_at is null and o.status in ('PENDING', 'CONFIRMED') and not exists (
    select from shipment s
    where s.order_id = o.id and s.deleted_at is null and s.status in ('SHIPPED', 'OUT_FOR_DELIVERY', 'DELIVERED')
  )
)`;

/** Medicine that is closed to the patient can be taken out of an order, and nothing else. */
const isMineToOrder = `(t.deleted_at is not null or ${ofOpenMedication})`;

/** What patients may do with their orders, and with what the pharmacy adds to them. */
export const orderRights: RoleRights = {
  order: {
    read: { rows: "t.patient_uid = @me and t.deleted_at is null", columns: "*" },
    insert: {
      rows: mine,
      columns:
        "patient_uid status planned_arrival_date address_id locker_id delivery_type patient_note " +
        "paysafe_card_payment_token",
      values: { status: ["PENDING"] },
    },
    update: [
      {
        rows: "t.patient_uid = @me and t.deleted_at is null",
        columns: "patient_note paysafe_card_payment_token",
      },
      { rows: `t.id in ${openOrders}`, columns: "planned_arrival_date address_id locker_id delivery_type" },
      {
        rows: "t.patient_uid = @me and t.deleted_at is null and t.status = 'PENDING'",
        columns: "status cancelled_at cancelled_by_account_uid",
        values: { status: ["CONFIRMED", "CLIENT_CANCELLED"] },
      },
    ],
    references: {
      address_id: "t.address_id in (select id from address where patient_uid = @me)",
      paysafe_card_payment_token: "owns_card(@me, t.paysafe_card_payment_token)",
    },
  },
  orders_dashboard: { read: { rows: "t.patient_uid = @me and t.deleted_at is null", columns: "*" } },
  order_line_item: {
    read: {
      rows: `${ofMyOrder} and ${ofOpenMedication}`,
      columns: "*",
      // A dependent may have closed the file since: the order keeps the line, and says nothing of what is in it.
      partly: { rows: ofMyOrder, columns: "id order_id medication_id created_at updated_at deleted_at" },
    },
    insert: {
      rows: `t.order_id in ${openOrders} and ${isMineToOrder}`,
      columns: "* except created_at quantity_served",
    },
    update: [
      {
        rows: `t.order_id in ${openOrders} and ${ofOpenMedication}`,
        columns: "packaging schedule requested_quantity",
      },
      { rows: `t.order_id in ${openOrders}`, columns: "deleted_at", check: isMineToOrder },
    ],
    references: {
      // What staff have removed can be taken out of an order, but nobody orders it any more.
      medication_id: `${ofOpenMedication} and t.medication_id in (select id from medication where deleted_at is null)`,
      product_id: "can_fill(t.product_id, t.medication_id)",
    },
  },
  order_confirmation: {
    read: { rows: ofMyOrder, columns: "*" },
    insert: {
      // The same mutation has confirmed the order before, which fails silently when the pharmacy has just cancelled it.
      rows: `t.order_id in (select id from "order" where id in @orders and status = 'CONFIRMED')`,
      columns: "order_id confirmed_via confirmed_by_uid",
      values: { confirmed_via: ["SELF_SERVE", "AUTONOMOUS"] },
    },
  },
  invoice: {
    // The first one is taken as the order's invoice.
    read: {
      rows: "t.order_id in @orders and t.deleted_at is null",
      columns: "*",
      order: "t.created_at desc, t.id desc",
    },
  },
  invoice_line_item: { read: { rows: ofMyInvoice, columns: "*" } },
  invoice_adjustment: { read: { rows: ofMyInvoice, columns: "*" } },
  credit_note: { read: { rows: ofMyInvoice, columns: "*" } },
  transaction: { read: { rows: ofMyInvoice, columns: "*" } },
  shipment: { read: { rows: `${ofMyOrder} and t.deleted_at is null`, columns: "*" } },
  shipment_status_update: {
    read: {
      rows: "t.shipment_id in (select id from shipment where order_id in @orders and deleted_at is null)",
      columns: "*",
    },
  },
};
