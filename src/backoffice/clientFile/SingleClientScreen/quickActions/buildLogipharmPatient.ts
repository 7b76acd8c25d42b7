import { formatPatientId } from "@/domain/displayIds";
import { type ClientRecord, getDefaultAddress, getGroupOwner, isDependent } from "../../ClientRecord";

/** A client as the pharmacy's own system takes them: every field is a text. */
export function buildLogipharmPatient(client: ClientRecord) {
  const owner = isDependent(client) ? getGroupOwner(client) : client;
  const address = owner && getDefaultAddress(owner);
  const home = address?.type === "HOME" ? address : undefined;
  const conditions = client.patient_health_conditions.map(
    ({ health_condition }) => health_condition?.name_fr || health_condition?.name_en,
  );

  return {
    Numero: client.pms_external_id?.replace(/\D/g, "") ?? "",
    Prenom: client.first_name ?? "",
    Nom: client.last_name ?? "",
    Date_naissance: client.birthday ?? "",
    Adresse: home?.address_line1 ?? "",
    Ville: home?.locality ?? "",
    Code_postal: home?.postcode ?? "",
    Telephone: client.phone_number ?? "",
    Pathologie: conditions.filter(Boolean).join(", "),
    // That system finds the client again by this number.
    Courriel: formatPatientId(client.id),
  };
}
