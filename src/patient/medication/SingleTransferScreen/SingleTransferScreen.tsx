/*
 * Shows one transfer request with its date, owner and pharmacy, and tells how it stands while it
 * is under way. A pending one can be withdrawn from the footer. The query result in the Apollo
 * cache drives the page, so the withdrawal takes care what it writes there: an empty result would
 * send the patient away before the button can report what happened.
 */
import { useApolloClient, useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { Notice } from "@/kit/feedback/Notice";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MissingRecordRedirect } from "@/kit/notFound/MissingRecordRedirect";
import type { GooglePlace } from "@/kit/places/googleMaps";
import { PlaceCard } from "@/kit/places/PlaceCard";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { PageTitle } from "@/kit/typography/PageTitle";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import { isTransferOnHold } from "../isTransferOnHold";
import { RequestOwnerLine } from "../RequestOwnerLine";
import { WithdrawButton } from "../WithdrawButton";
import {
  DeleteTransferDocument,
  SingleTransferDocument,
  type SingleTransferQuery,
} from "./SingleTransferScreen.generated";

/** A request to bring medication over from another pharmacy. */
export function SingleTransferScreen() {
  const { t } = useTranslation("medication");
  const client = useApolloClient();
  // The text is kept beside the number so that the page id and the not-found message repeat what
  // the address said, even where it does not parse.
  const { id: idText = "" } = useParams();
  const id = Number.parseInt(idText, 10);
  // Query, mutation and cache write share these variables. The write reaches the page because it
  // uses the same query and variables that useQuery watches.
  const variables = { id };
  const { data, error } = useQuery(SingleTransferDocument, { variables });
  const transfer = data?.transfer_request_by_pk;
  usePageTitle(t("singleTransfer.title"));

  if (!data && error) throw error;
  // Data without a transfer means that the request is gone or out of reach, so this leaves the
  // page. The same happens if an empty result gets into the cache later on.
  if (data && !transfer) {
    return <MissingRecordRedirect to="medication" message={t("singleTransfer.notFound", { id: idText })} />;
  }

  // Rejects when the cancellation changed no row, and otherwise lets the second function find out
  // what became of the request.
  const withdraw = () =>
    sendOrFind(
      async () => {
        const { data: answer } = await client.mutate({ mutation: DeleteTransferDocument, variables });
        if (!answer?.update_transfer_request?.returning.length) fail("The transfer has been handled already");
      },
      async () => {
        const query = SingleTransferDocument;
        // Bypasses the cache in both directions: the answer comes from the server, and it stays
        // out of the cache until the line below decides that it may go in.
        const { data: now } = await client.query({ query, variables, fetchPolicy: "no-cache" });
        // One that went with its patient stays on the page: the button tells why, and nobody reads that there is none.
        if (now?.transfer_request_by_pk) client.writeQuery({ query, variables, data: now });
        // A transfer that can no longer be read gives undefined here, which does not count as
        // cancelled.
        return now?.transfer_request_by_pk?.status === config_transfer_request_status_enum.ClientCancelled;
      },
    );

  // A missing transfer has already returned above, so no transfer at this point means that the
  // answer is still to come.
  return (
    <ChildPageLayout
      id={`single-transfer-${idText}`}
      title={t("singleTransfer.title")}
      backRoute="medication"
      loading={!transfer}
      footer={
        transfer?.status === config_transfer_request_status_enum.Pending && (
          <WithdrawButton
            label={t("singleTransfer.cancelTransfer")}
            question="singleTransfer.cancel"
            patientUid={transfer.patient?.uid}
            withdraw={withdraw}
          />
        )
      }
    >
      {transfer && <TransferDetails transfer={transfer} />}
    </ChildPageLayout>
  );
}

/**
 * Rendered once the transfer is there. The address and name of the pharmacy show at any status,
 * the notice just while something is still going to happen.
 */
function TransferDetails({ transfer }: { transfer: NonNullable<SingleTransferQuery["transfer_request_by_pk"]> }) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const { id, status, created_at, planned_transfer_date } = transfer;
  // The query type allows both relations to be null. Failing here stops the render, so the code
  // below can read them without further checks.
  const pharmacy = transfer.pharmacy ?? fail("transfer without pharmacy");
  const patient = transfer.patient ?? fail("transfer without patient");
  // Wider than the rule for the footer: a transfer in "PROCESSING" has its notice but no button to
  // cancel it, and a "COMPLETED" one has neither.
  const isUnderWay = ["PENDING", "PROCESSING", "AWAITING_CONFIRMATION"].includes(status);

  return (
    <>
      <PageHeader>
        <PageTitle>{formatDate(created_at, language, "full")}</PageTitle>
        <RequestOwnerLine id={id} patient={patient} />
      </PageHeader>
      {isUnderWay && (
        <Section>
          {isTransferOnHold(planned_transfer_date) ? (
            <Notice type="warning" icon="warning" title={t("singleTransfer.onHold")}>
              {t("singleTransfer.goToAnotherPharmacy", {
                plannedTransferDate: formatDate(planned_transfer_date, language, "full"),
              })}
            </Notice>
          ) : (
            <Notice type="success" icon="check" title={t("singleTransfer.inProgress")}>
              {t("singleTransfer.weWillTransferInTheNext24Hours")}
            </Notice>
          )}
        </Section>
      )}
      <PlaceCard
        placeResult={pharmacy.google_place_data as GooglePlace | null}
        name={pharmacy.name}
        address={pharmacy.address}
      />
    </>
  );
}
