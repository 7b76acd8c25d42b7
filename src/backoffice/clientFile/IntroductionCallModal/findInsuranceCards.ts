import type { config_insurance_status_enum } from "@/schema/generated/enumerations";
import type { ClientRecord } from "../ClientRecord";

/** The pictures of the cards that count, by their path in the storage. */
export function findInsuranceCards({ public_insurances, private_insurances }: ClientRecord) {
  const counts = ({ status }: { status: config_insurance_status_enum }) =>
    status === "PENDING" || status === "ACCEPTED";
  return {
    publicCard: public_insurances.find(counts)?.upload?.front_image_url,
    privateCard: private_insurances.find(counts)?.private_insurance?.upload?.front_image_url,
  };
}
