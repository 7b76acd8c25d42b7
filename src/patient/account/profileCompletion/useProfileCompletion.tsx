import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { fail } from "@/core/utilities/fail";
import { Banner } from "@/kit/modals/Banner";
import { config_program_enum } from "@/schema/generated/enumerations";
import { hasNoInsurance } from "./hasNoInsurance";
import { hasNoValidDefaultCard } from "./hasNoValidDefaultCard";
import { ProfileCompletionDocument, type ProfileCompletionQuery } from "./ProfileCompletion.generated";

export type ProfileCompletionItem = "delivery-address" | "insurance" | "payment-method";

/** What an order still needs from the patient, and the banner that leads there. */
export function useProfileCompletion() {
  const { t } = useTranslation("common");
  const { uid } = useAuthenticatedFirebaseAuth().authState.user;
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  const { data } = useQuery(ProfileCompletionDocument, { variables: { uid } });
  const missingInformation = data && listMissingInformation(data);
  const [firstItem] = missingInformation ?? [];

  return {
    missingInformation,
    completeProfileCtaBanner: firstItem && (
      <Banner
        type="warning"
        backgroundIcon="warning"
        title={t("profileCompletion.banner.title")}
        onClick={() => navigate(getRouteByName(itemRoutes[firstItem]).path)}
      >
        {t("profileCompletion.banner.content")}
      </Banner>
    ),
  };
}

const itemRoutes: Record<ProfileCompletionItem, RouteName> = {
  "delivery-address": "delivery-addresses",
  insurance: "insurances",
  "payment-method": "payment-methods",
};

/** Only those are asked who come from a consultation or have chosen us as their pharmacy. */
function listMissingInformation({
  account_by_pk: account,
  patient_by_pk: patient,
  get_paysafe_cards_for_patient: cards,
}: ProfileCompletionQuery): ProfileCompletionItem[] {
  const isAsked =
    account?.completed_form_consultations.length ||
    account?.acquired_patient?.program === config_program_enum.PharmacyChoice;
  if (!isAsked) return [];
  const { default_address_id, ...insurances } = patient ?? fail();

  const missing: ProfileCompletionItem[] = [];
  if (default_address_id === null) missing.push("delivery-address");
  if (hasNoInsurance(insurances)) missing.push("insurance");
  if (hasNoValidDefaultCard(cards ?? [])) missing.push("payment-method");
  return missing;
}
