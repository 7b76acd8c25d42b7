import { useTranslation } from "react-i18next";
import { Banner } from "@/kit/buttons/Banner";
import { useCompleteProfileFlow } from "./useCompleteProfileFlow";
import { useMissingInformation } from "./useMissingInformation";

/** What an order still needs from the patient, and the banner that asks for it. */
export function useProfileCompletion() {
  const { t } = useTranslation("common");
  const missingInformation = useMissingInformation();
  const { presentCompleteProfileFlow } = useCompleteProfileFlow(missingInformation);

  return {
    missingInformation,
    completeProfileCtaBanner: Boolean(missingInformation?.length) && (
      <Banner
        type="warning"
        backgroundIcon="warning"
        title={t("profileCompletion.banner.title")}
        onClick={presentCompleteProfileFlow}
      >
        {t("profileCompletion.banner.content")}
      </Banner>
    ),
  };
}
