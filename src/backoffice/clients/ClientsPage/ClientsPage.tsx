import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { formatPatientId } from "@/domain/displayIds";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { DataTable } from "@/kit/table/DataTable";
import { NewestPatientsDocument } from "./ClientsPage.generated";

/** The patients who came last, as they come. */
export function ClientsPage() {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  const { data, error } = useLiveQuery(NewestPatientsDocument, {});
  usePageTitle(t("title"));

  if (!data && error) throw error;

  return (
    <AdminPageLayout title={t("title")}>
      <DataTable
        columns={[
          { id: "id", Header: t("id"), accessor: ({ id }) => formatPatientId(id), minWidth: 80 },
          { id: "name", Header: t("name"), accessor: formatName },
          { id: "email", Header: t("email"), accessor: "email" },
          { id: "phone", Header: t("phone"), accessor: ({ phone_number }) => formatPhoneNumber(phone_number ?? "") },
          {
            id: "registered",
            Header: t("dateRegistered"),
            accessor: ({ created_at }) => parseServerDate(created_at).toLocaleDateString(`${language}-CA`),
          },
        ]}
        data={data?.patient ?? []}
        loading={!data}
      />
    </AdminPageLayout>
  );
}
