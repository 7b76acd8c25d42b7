/*
 * Shows the fills of one medication as a timeline that starts short and grows on request. The
 * limit is a variable of the query, so raising it asks for the whole longer list again rather than
 * for a next page. The count that comes with the fills decides whether there is more to show.
 */
import { useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { CheckIcon } from "@/kit/icons/pictures";
import { EmptyState } from "@/kit/layout/EmptyState";
import { Section } from "@/kit/layout/Section";
import { Timeline, TimelineItem } from "@/kit/lists/Timeline";
import type { DetailedMedication } from "./DetailedMedication";
import { MedicationServicesDocument } from "./MedicationDetailsSidebar.generated";

const pageSize = 5;

/** Every time that the medication was filled, the newest first. */
export function SidebarRenewalHistory({ medication }: { medication: DetailedMedication }) {
  const { t } = useTranslation("adminCommon");
  const language = useLanguage();
  // The button raises this by one page or to the total, whichever is more. Of 12 fills the first 5
  // show, and a press asks for max(10, 12) = 12; of 7 it asks for max(10, 7) = 10.
  const [limit, setLimit] = useState(pageSize);
  const { data, previousData, error, loading } = useQuery(MedicationServicesDocument, {
    variables: { id: medication.id, limit },
  });
  // While a longer list loads, `data` is undefined. The fills already read stay in view meanwhile,
  // where the loader would otherwise take their place at every press.
  const answer = data ?? previousData;
  const fills = answer?.service ?? [];
  const total = answer?.service_aggregate.aggregate?.count ?? 0;
  const form = getMedicationDisplay(medication).getForm(language) ?? "";

  // Thrown while rendering, so that the error boundary around the panel's content catches it. This
  // also holds when just the longer list could not be read.
  if (error) throw error;

  return (
    <Section title={t("medication.renewalHistory")}>
      {!answer && <Loader padding={20} />}
      {answer && fills.length === 0 && <EmptyState size="small" withoutBorder title={t("medication.noRenewals")} />}
      <Timeline>
        {fills.map(({ id, service_date, quantity, duration }) => (
          <TimelineItem
            key={id}
            icon={<CheckIcon />}
            title={service_date && formatDate(service_date, language, "full")}
            rightContent={`${duration ?? ""} ${t("medication.days")}`}
          >
            <p>
              {quantity} {form}
            </p>
          </TimelineItem>
        ))}
      </Timeline>
      {total > fills.length && (
        <Button basic fluid loading={loading} onClick={() => setLimit(Math.max(limit + pageSize, total))}>
          {t("showMore")}
        </Button>
      )}
    </Section>
  );
}
