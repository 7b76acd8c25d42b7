import { isLive, type Worker } from "./worker";

/** Books each new shipment, unless its rate is booked by hand, and gives it a tracking number. */
export const carriers: Worker = {
  follows: ["shipment"],
  work: async (query) => {
    const shipments = await query<{ id: number }>(
      `select shipment.id from shipment
       join config_shipment_rate rate on rate.code = shipment.shipment_rate_code
       where shipment.tracking_number is null and shipment.deleted_at is null
         and rate.integration <> 'MANUAL' and ${isLive("shipment.created_at")}`,
    );
    if (shipments.length === 0) return;
    await query(
      `update shipment set tracking_number = 'LOCAL' || (70000000 + id), external_id = 'se-' || (500000 + id),
         provider_data = '{"Hub": "MTL"}'
       where id = any ($1::int[])`,
      [shipments.map(({ id }) => id)],
    );
  },
};
