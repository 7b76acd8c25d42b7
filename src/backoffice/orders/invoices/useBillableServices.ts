import { useQuery } from "@apollo/client/react";
import { subDays } from "date-fns";
import { useState } from "react";
import type { AdminOrder } from "../AdminOrder";
import { findBillable } from "./chooseServices";
import { GetServicesDocument } from "./ServicesInvoicePreview.generated";

/** What the order was billed for, and what the pharmacy has dispensed to the family in the last ten days. */
export function useBillableServices(order: AdminOrder) {
  const [tenDaysAgo] = useState(() => subDays(new Date(), 10).toISOString());
  const { data, ...query } = useQuery(GetServicesDocument, {
    variables: { uid: order.patient.uid, order_id: order.id, updated_since: tenDaysAgo, billed_since: tenDaysAgo },
  });
  const dispensed = data?.service;
  const readServicesNow = async () => findBillable((await query.refetch()).data?.service ?? [], order);
  return { ...query, dispensed, services: dispensed && findBillable(dispensed, order), readServicesNow };
}
