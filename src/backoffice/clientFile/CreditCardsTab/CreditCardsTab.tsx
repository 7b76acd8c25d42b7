/*
 * Lists the client's saved cards, the default one first, above a form for adding another, with a
 * button in each row to delete it. Adding and deleting share one `reload`: after a change the list
 * is fetched again rather than edited here. The form gets the current list as well, to tell a new
 * card from the old ones.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useLanguage } from "@/core/translation/useLanguage";
import { titleCase } from "@/core/utilities/titleCase";
import { putDefaultCardFirst } from "@/domain/payment/putDefaultCardFirst";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { Tag } from "@/kit/feedback/Tag";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { type SavedCards, useSavedCards } from "../../clients/useSavedCards";
import type { ClientTabProps } from "../ClientTabProps";
import { AddCreditCardForm } from "./AddCreditCardForm";

/** The cards that the payment service keeps for the client. */
export function CreditCardsTab({ client }: ClientTabProps) {
  const language = useLanguage();
  const { cards, hasFailed, reload } = useSavedCards(client);
  // Serves as part of the form's key alone: a higher count makes React build a fresh form.
  const [addedCount, setAddedCount] = useState(0);
  const columns = useCardColumns(client.uid, reload);

  // Failure is looked at before the missing list, or a failed load without cards would look like
  // one that still runs.
  if (hasFailed) return <RetryNotice onRetry={reload} />;
  if (!cards) return <Loader />;

  // The count goes up before the reload, so the emptied form doesn't wait for the list.
  const showNewCard = async () => {
    setAddedCount(addedCount + 1);
    await reload();
  };

  // The form's key holds the language too: going from "en 0" to "fr 0" starts it afresh, just as
  // an added card does by going from "en 0" to "en 1".
  return (
    <>
      <DataTable columns={columns} data={putDefaultCardFirst(cards)} />
      {/* Empty again for the next card. */}
      <AddCreditCardForm key={`${language} ${addedCount}`} client={client} cards={cards} onAdded={showNewCard} />
    </>
  );
}

/**
 * The same array is kept between renders while the translations, the client and `reload` stay the
 * same. A `reload` made anew at each render would undo that.
 */
function useCardColumns(patientUid: string, reload: SavedCards["reload"]) {
  const { t } = useTranslation("adminCreditCards");

  return useMemo((): DataTableColumn<PaysafeCard>[] => {
    return [
      { id: "cardType", Header: t("cardType"), accessor: "cardType" },
      { id: "cardNumber", Header: t("cardNumber"), accessor: ({ lastDigits }) => `*** ${lastDigits}` },
      {
        id: "expiration",
        Header: t("expiration"),
        // Month 1 of 2040 becomes "01 / 2040", with no-break spaces so that it stays on one line.
        accessor: ({ cardExpiry: { month, year } }) => `${String(month).padStart(2, "0")}\u00a0/\u00a0${year}`,
      },
      { id: "holderName", Header: t("holderName"), accessor: "holderName", width: "30%", wraps: true },
      {
        id: "status",
        Header: t("status"),
        accessor: (row) => (
          <>
            <Tag type="info">{titleCase(row.status)}</Tag>{" "}
            {row.defaultCardIndicator && <Tag type="success">{t("default")}</Tag>}
          </>
        ),
      },
      {
        id: "actions",
        Header: t("actions"),
        accessor: (row) => <DeleteCardButton patientUid={patientUid} cardId={row.id} onDeleted={reload} />,
      },
    ];
  }, [t, patientUid, reload]);
}

interface DeleteCardButtonProps {
  patientUid: string;
  cardId: string;
  onDeleted: SavedCards["reload"];
}

function DeleteCardButton({ patientUid, cardId, onDeleted }: DeleteCardButtonProps) {
  const { t } = useTranslation("adminCreditCards");
  const { deletePaysafeCardForPatient, getPaysafeCreditCards } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();

  const remove = () => {
    if (!window.confirm(t("confirmDelete"))) return;
    runAction(async () => {
      // The second function tells whether the card is gone after all, by looking for its id in a
      // fresh list; an empty list means yes. A deletion that worked although its answer was lost
      // is thus not taken for a failure.
      await sendOrFind(
        () => deletePaysafeCardForPatient(patientUid, cardId),
        async () => (await getPaysafeCreditCards(patientUid)).every(({ id }) => id !== cardId),
      );
      // Part of the same action, so the reload is awaited there along with the deletion.
      await onDeleted();
    });
  };

  return (
    <Button text critical compact loading={isRunning} onClick={remove}>
      {t("delete")}
    </Button>
  );
}
