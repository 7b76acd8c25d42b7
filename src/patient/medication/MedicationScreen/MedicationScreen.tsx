/*
 * Loads the signed-in user's medication together with their family's, keeps the people who have
 * something to list, and renders a section for each of them, or an empty state with a button when
 * nobody is left. The family list, the next renewal date and the orders in the footer are all
 * derived from one query result, so a refetch brings them up to date together.
 */
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getFamily } from "@/domain/clients/getFamily";
import { Button } from "@/kit/buttons/Button";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { PageLayout } from "@/kit/layout/PageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { usePersonalInformationCompletion } from "../../profile/PersonalInformationCompletionProvider";
import { useCartCheckOnEntry } from "../cart/useCartCheck";
import { divideMedication } from "../divideMedication";
import { useAddMedication } from "../useAddMedication";
import { useMedicationQuery } from "../useMedicationQuery";
import { MedicationActions } from "./MedicationActions";
import { MedicationCartFooter } from "./MedicationCartFooter";
import { MedicationSection, type MedicationSectionPatient } from "./MedicationSection";

/** The medication of the whole family, and what still waits to become some. */
export function MedicationScreen() {
  const { t } = useTranslation("medication");
  const uid = useOwnUid();
  const { featureFlags } = useRuntimeConfig();
  const { data, error, refetch } = useMedicationQuery({ variables: { uid } });
  usePageTitle(t("title"));
  useRefetchOnEntry(refetch);
  useCartCheckOnEntry();

  // When data and an error are both there, the data wins and the list stays on the page.
  if (!data && error) throw error;

  const patient = data?.patient_by_pk;
  // Filtering keeps the objects themselves, and the identity test for isAlone depends on that. If
  // a child is the one person left, the length is 1 but the entry is not the patient, so the name
  // stays.
  const people = getFamily(patient).filter(hasMedicationContent);
  // Takes the first renewed medication in family order, without comparing dates here. It is
  // undefined when nobody has one, hence the optional access further down.
  const [renewed] = people.flatMap((person) => divideMedication(person, featureFlags).renewed);
  // Whoever sees only their own medication needs no name over it.
  const isAlone = people.length === 1 && people[0] === patient;

  return (
    <PageLayout
      id="medication"
      title={t("list.title")}
      loading={!patient}
      showBottomShadow={false}
      footer={
        people.length > 0 && <MedicationCartFooter editableActiveOrders={patient?.editable_active_orders ?? []} />
      }
    >
      {people.length === 0 ? (
        <NoMedication />
      ) : (
        <>
          <MedicationActions nextRenewalDate={renewed?.patient?.next_renewal_date} />
          {people.map((person) => (
            <MedicationSection key={person.uid} patient={person} hasTitle={!isAlone} />
          ))}
        </>
      )}
    </PageLayout>
  );
}

/**
 * Missing personal information comes first: the same button leads there until it is complete, and
 * then to adding medication.
 */
function NoMedication() {
  const { t } = useTranslation("medication");
  const { isMissingPersonalInformation, completePersonalInformation } = usePersonalInformationCompletion();
  const addMedication = useAddMedication();

  return (
    <IllustratedEmptyState title={t("list.looksEmpty")} text={t("list.suggestAddingMedication")}>
      <Button primary onClick={isMissingPersonalInformation ? completePersonalInformation : addMedication}>
        {t("list.addMedication")}
      </Button>
    </IllustratedEmptyState>
  );
}

/**
 * One non-empty list is enough, so a person with nothing but an uploaded prescription still gets a
 * section.
 */
function hasMedicationContent(patient: MedicationSectionPatient) {
  const { prescription_uploads, transfer_requests, medication, auto_renew_medication } = patient;
  return [prescription_uploads, transfer_requests, medication, auto_renew_medication].some((list) => list.length > 0);
}
