/*
 * Shows the invitation to a program's consultation, which opens in a modal. Dismissing it sends a
 * mutation that marks the enrolment as deleted, and takes it out of the cached home page at once.
 * The home page then picks its banner anew from what remains, so the next open program can follow
 * without a refetch.
 */
import { useMutation } from "@apollo/client/react";
import { formatISO } from "date-fns";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { Banner } from "@/kit/buttons/Banner";
import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import type { ConsultationProgram, HomeProgramEnrollment } from "./findOpenProgram";
import {
  DeleteProgramEnrollmentDocument,
  type DeleteProgramEnrollmentMutation,
  HomePageDocument,
} from "./HomePage.generated";

/**
 * The modal's code is imported on demand and doesn't weigh on the home page.
 */
const ProgramConsultationModal = lazyModal(
  async () => (await import("../../consultations/ProgramConsultationModal")).ProgramConsultationModal,
);

interface ProgramEnrollmentBannerProps {
  /**
   * The program is narrowed to those with a consultation, because it is also part of the
   * translation key of the title.
   */
  programEnrollment: HomeProgramEnrollment & { program: ConsultationProgram };
}

/** Invites to the consultation of a program. To put it away is to leave the program. */
export function ProgramEnrollmentBanner({ programEnrollment: { id, program } }: ProgramEnrollmentBannerProps) {
  const { t } = useTranslation("common");
  const uid = useOwnUid();
  const [presentConsultation] = useModal(ProgramConsultationModal, { programName: program });
  // Apollo applies the optimistic answer first and rolls it back if the mutation fails, which
  // brings the banner back.
  const [deleteProgramEnrollment] = useMutation(DeleteProgramEnrollmentDocument, {
    variables: { programEnrollmentId: id },
    optimisticResponse: {
      update_program_enrollment_by_pk: { __typename: "program_enrollment", id, deleted_at: formatISO(new Date()) },
    } as DeleteProgramEnrollmentMutation,
    // Runs twice on success: for the optimistic answer, and again for the real one after the first
    // has been undone.
    update: (cache, { data }) => {
      const deletedId = data?.update_program_enrollment_by_pk?.id;
      cache.updateQuery({ query: HomePageDocument, variables: { uid } }, (page) => {
        // Without a cached account there is no list to shorten, so the cache stays as it is.
        if (!page?.account_by_pk) return page;
        const { program_enrollments, ...account } = page.account_by_pk;
        // With enrolments A and B, deleting A leaves B. If the answer holds no id, nothing matches
        // and both stay.
        const remaining = program_enrollments.filter((enrollment) => enrollment.id !== deletedId);
        return { ...page, account_by_pk: { ...account, program_enrollments: remaining } };
      });
    },
  });

  return (
    <Banner
      type="info"
      backgroundIcon="plus"
      title={t(`prescriptionBanner.${program}.title`)}
      onClick={() => presentConsultation()}
      onDismiss={() => deleteProgramEnrollment().catch(reportError)}
    >
      {t("prescriptionBanner.content")}
    </Banner>
  );
}
