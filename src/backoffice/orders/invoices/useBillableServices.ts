import { useQuery } from "@apollo/client/react";
import { subDays } from "date-fns";
import { useState } from "react";
import { getFamily } from "@/domain/clients/getFamily";
import type { AdminOrder } from "../AdminOrder";
import { GetServicesDocument } from "./ServicesInvoicePreview.generated";

/** What the pharmacy dispensed to the family in the last ten days and can still bill with this order. */
export function useBillableServices(order: AdminOrder) {
  const [updatedSince] = useState(() => subDays(new Date(), 10).toISOString());
  const { data, ...query } = useQuery(GetServicesDocument, {
    variables: { uid: order.patient.uid, order_id: order.id, updated_since: updatedSince },
  });
  // Somebody may have left the family meanwhile.
  const family = getFamily(order.patient).map(({ uid }) => uid);
  return { ...query, services: data?.service.filter(({ prescription }) => family.includes(prescription.patient.uid)) };
}
