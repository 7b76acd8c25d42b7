/*
 * Turns the id in the address into a loaded medication and decides what the page shows for it. A
 * malformed id leads back to the list, a failure without data is thrown, and a missing or removed
 * record gives way to MissingRecord. The hooks all stand above the early returns, because React
 * needs them to run in the same order on each render.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MissingRecord } from "@/kit/notFound/MissingRecord";
import { CartFooter } from "./CartFooter";
import { MedicationDetails } from "./MedicationDetails";
import { MedicationByIdDocument } from "./MedicationDetailsScreen.generated";

/** The page of one medication. */
export function MedicationDetailsScreen() {
  const { t } = useTranslation("medication");
  const { id = "" } = useParams();
  // "12" passes, while "12a" and "-3" do not, so Number(id) is not NaN in a query that is sent.
  const isNumber = /^\d+$/.test(id);
  const { data, error, refetch } = useQuery(MedicationByIdDocument, {
    variables: { id: Number(id) },
    skip: !isNumber,
    notifyOnNetworkStatusChange: false,
  });
  usePageTitle(t("medicationById.title"));
  // Apollo's skip holds back the automatic request but not an explicit refetch, so the check is
  // repeated here.
  useRefetchOnEntry(async () => isNumber && refetch());

  if (!isNumber) return <RouteRedirect to="medication" />;
  // With data in hand an error does not take the page away.
  if (!data && error) throw error;

  // What staff have removed is still named by old orders, but is nobody's medication any more.
  const medication = data?.medication_by_pk?.deleted_at ? null : data?.medication_by_pk;

  return (
    <ChildPageLayout
      id={`medication-${id}`}
      title={t("medicationById.title")}
      backRoute="medication"
      loading={!data}
      footer={medication && <CartFooter medication={medication} />}
    >
      {medication ? (
        <MedicationDetails medication={medication} />
      ) : (
        <MissingRecord to="medication" label={t("title")} />
      )}
    </ChildPageLayout>
  );
}
