import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import { PageHeader } from "@/kit/layout/PageHeader";
import { PageTitle } from "@/kit/typography/PageTitle";

/** Until it is known who is there, and then until the questionnaire has been made for them. */
export function WaitingForQuestionnaire({ isPreparing = false }: { isPreparing?: boolean }) {
  const { t } = useTranslation("common");
  return (
    <PageHeader role="status" icon={<Loader delay={0} padding={24} />}>
      <PageTitle>{t(isPreparing ? "formConsultation.preparing" : "formConsultation.loading")}</PageTitle>
      {isPreparing && <p>{t("formConsultation.thisMightTakeAFewSeconds")}</p>}
    </PageHeader>
  );
}
