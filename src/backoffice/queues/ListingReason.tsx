import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { ClientLink } from "../clients/ClientLink";
import type { dependency_ownerFragment } from "./ListingReason.generated";

/** Why somebody is in a queue: a word in bold, and what is known of it. */
export function ListingReason({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <strong>{title}</strong>
      <small>{children}</small>
    </>
  );
}

/** Of whom somebody is a relative. */
export function OwnerOfDependent({ dependencies }: { dependencies: readonly dependency_ownerFragment[] }) {
  const { t } = useTranslation("opsManager");
  const [dependency] = dependencies;
  const owner = dependency?.patient_group?.owner;
  if (!owner) return null;
  return (
    <>
      {t(`family:relationshipType.${dependency.relationship ?? "OTHER"}`)} {t("patientsToCall.columns.extraInfo.of")}{" "}
      <ClientLink client={owner} />
    </>
  );
}

/** Names of partners that differ from what is stored. */
const partnerNames: Record<string, string> = { VIDUZERI_DIROROZAR: "Clinique Vaudreuil" };

export function formatPartner(origin: string) {
  return partnerNames[origin] ?? titleCase(origin);
}
