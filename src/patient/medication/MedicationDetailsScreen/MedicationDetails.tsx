/*
 * Lays out the body of a medication's page from a single fragment, from the header down to the
 * renewal history. Two checks against the feature flags choose the variants: hasRenewabilityNotice
 * picks the notice with its duration row over the plain status, and isOnAutomaticRenewal decides
 * whether the preferences card appears. The children are handed the same medication object, so
 * they work from one state of the record.
 */
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { isOnAutomaticRenewal } from "@/domain/medication/isOnAutomaticRenewal";
import { MedicationHeader } from "@/domain/medication/MedicationHeader";
import { PrescriptionDetailsCard } from "@/domain/medication/PrescriptionDetailsCard";
import { RenewabilityStatus } from "@/domain/medication/RenewabilityStatus";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { hasRenewabilityNotice } from "../hasRenewabilityNotice";
import { RenewabilityNotice } from "../RenewabilityNotice";
import { useCartChoice } from "../useCartChoice";
import type { medication_details_fieldsFragment } from "./MedicationDetailsScreen.generated";
import { OrderNotice } from "./OrderNotice";
import { PharmacistRenewalNotice } from "./PharmacistRenewalNotice";
import { RenewalDurationItem } from "./RenewalDurationItem";
import { RenewalHistory } from "./RenewalHistory";
import { RenewalPreferencesCard } from "./RenewalPreferencesCard";

/** Whether a medication can be renewed and how, what was prescribed, and when it came. */
export function MedicationDetails({ medication }: { medication: medication_details_fieldsFragment }) {
  const { featureFlags } = useRuntimeConfig();
  // The cart state is read once here and handed to the notice as a plain flag.
  const { isInCart } = useCartChoice(medication);
  // The latest prescription arrives as a list. An empty list leaves this undefined, and the
  // prescription card below is then given undefined.
  const [prescription] = medication.latest_prescription;

  return (
    <>
      <MedicationHeader medication={medication} />
      <Section>
        {hasRenewabilityNotice(medication, featureFlags) ? (
          <ListContainer>
            <RenewabilityNotice medication={medication} isInCart={isInCart} />
            <RenewalDurationItem medication={medication} />
          </ListContainer>
        ) : (
          <RenewabilityStatus medication={medication} />
        )}
        <OrderNotice medication={medication} />
        <PharmacistRenewalNotice medication={medication} />
      </Section>
      <PrescriptionDetailsCard prescription={prescription} medicationDrugDin={medication.drug?.number} />
      {isOnAutomaticRenewal(medication, featureFlags) && <RenewalPreferencesCard medication={medication} />}
      <RenewalHistory medication={medication} />
    </>
  );
}
