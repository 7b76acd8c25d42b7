import { useQuery } from "@apollo/client/react";
import { subDays } from "date-fns";
import { useState } from "react";
import type { AdminOrder } from "../AdminOrder";
import { findBillable } from "./chooseServices";
import { GetServicesDocument } from "./ServicesInvoicePreview.generated";

/** What the order was billed for or could be, and what the pharmacy has dispensed to the family in the last ten days. */
export function useBillableServices(order: AdminOrder) {
  const [tenDaysAgo] = useState(() => subDays(new Date(), 10).toISOString());
  const { data, ...query } = useQuery(GetServicesDocument, {
    variables: {
      uid: order.patient.uid,
      order_id: order.id,
      confirmed_at: order.confirmation?.confirmed_at ?? tenDaysAgo,
      updated_since: tenDaysAgo,
    },
  });
  const readServicesNow = async () => findBillable((await query.refetch()).data?.service ?? [], order);
  return { ...query, services: data && findBillable(data.service, order), readServicesNow };
}
