/*
 * Chooses at most one banner for the home page. The checks run in order of urgency and the first
 * that applies wins: missing personal information, an open program, an incomplete profile, then
 * the transfer of medication. Putting a program or the transfer away changes the cached page data,
 * which makes the choice run again.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Banner } from "@/kit/buttons/Banner";
import { config_dismissible_in_app_notification_enum } from "@/schema/generated/enumerations";
import { useProfileCompletion } from "../../account/profileCompletion/useProfileCompletion";
import { usePersonalInformationCompletion } from "../../profile/PersonalInformationCompletionProvider";
import { useProgramEnrollments } from "../../profile/ProgramEnrollmentsProvider";
import { findOpenProgram } from "./findOpenProgram";
import type { HomePageQuery } from "./HomePage.generated";
import { ProgramEnrollmentBanner } from "./ProgramEnrollmentBanner";
import { TransferMedicationBanner } from "./TransferMedicationBanner";
import { useDismissInAppNotification } from "./useDismissInAppNotification";

/** The one thing to ask the patient for first, if there is any. */
export function useHomeCtaBanner(data: HomePageQuery | undefined): ReactNode {
  const { t } = useTranslation("common");
  const { isMissingPersonalInformation, completePersonalInformation } = usePersonalInformationCompletion();
  const { isB2b } = useProgramEnrollments();
  const { missingInformation, completeProfileCtaBanner } = useProfileCompletion();
  const dismissInAppNotification = useDismissInAppNotification();
  const { TransferMedication } = config_dismissible_in_app_notification_enum;

  // Stands before the check for data, so it shows for business accounts too and doesn't wait for
  // the page query. It can't be dismissed.
  if (isMissingPersonalInformation) {
    return (
      <Banner
        type="turquoise"
        backgroundIcon="person"
        title={t("completeYourProfile.banner.title")}
        onClick={completePersonalInformation}
      >
        {t("completeYourProfile.banner.content")}
      </Banner>
    );
  }
  // Missing information that isn't known yet differs from an empty list, which means that the
  // profile is complete. Stopping here keeps a lower banner from showing too early.
  if (isB2b || !data || !missingInformation) return null;

  const enrollment = data.account_by_pk && findOpenProgram(data.account_by_pk);
  // An open program wins even over an incomplete profile.
  if (enrollment) return <ProgramEnrollmentBanner programEnrollment={enrollment} />;
  if (missingInformation.length > 0) return completeProfileCtaBanner;

  // Undefined when there is no patient record, which counts as not dismissed.
  const isTransferDismissed = data.patient_by_pk?.in_app_notification_dismissals.some(
    (dismissal) => dismissal.dismissed_in_app_notification === TransferMedication,
  );
  if (isTransferDismissed) return null;
  // Reached only with a complete profile and no open program. The dismissal is stored under the
  // same value that is looked for above.
  return <TransferMedicationBanner onDismiss={() => dismissInAppNotification(TransferMedication)} />;
}
