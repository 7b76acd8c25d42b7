/*
 * Works out what the patient's profile lacks and builds a warning banner that opens the wizard for
 * it. Both come from the same list, so they agree.
 */
import { useTranslation } from "react-i18next";
import { Banner } from "@/kit/buttons/Banner";
import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { useMissingInformation } from "./useMissingInformation";

const CompleteProfileFlow = lazyModal(async () => (await import("./CompleteProfileFlow")).CompleteProfileFlow);

/** What an order still needs from the patient, and the banner that asks for it. */
export function useProfileCompletion() {
  const { t } = useTranslation("common");
  const missingInformation = useMissingInformation();
  // While the answer is unknown the wizard gets an empty list, but the caller still gets
  // undefined.
  const [complete] = useModal(CompleteProfileFlow, { missingInformation: missingInformation ?? [] });

  // The banner is false, which React renders as nothing, for an unknown and for an empty list.
  return {
    missingInformation,
    completeProfileCtaBanner: Boolean(missingInformation?.length) && (
      <Banner
        type="warning"
        backgroundIcon="warning"
        title={t("profileCompletion.banner.title")}
        onClick={() => complete()}
      >
        {t("profileCompletion.banner.content")}
      </Banner>
    ),
  };
}
