/*
 * Fills the page when nothing is open, with one button to get a consultation. While personal
 * information is missing, the same button starts its completion instead, so from here the programs
 * are offered only to a patient whose details are known.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { usePersonalInformationCompletion } from "../../profile/PersonalInformationCompletionProvider";
import { useGetConsultation } from "./useGetConsultation";

export function NoConsultations() {
  const { t } = useTranslation("consultations");
  const { isMissingPersonalInformation, completePersonalInformation } = usePersonalInformationCompletion();
  const getConsultation = useGetConsultation();

  return (
    <IllustratedEmptyState title={t("looksEmpty")} text={t("consultationsWillAppearHere")}>
      <Button primary onClick={isMissingPersonalInformation ? completePersonalInformation : getConsultation}>
        {t("getAConsultation")}
      </Button>
    </IllustratedEmptyState>
  );
}
