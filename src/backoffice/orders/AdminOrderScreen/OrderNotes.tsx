/*
 * Shows the order's notes and saves new ones. The list is read from the order prop, so a new note
 * reaches the screen through the Apollo cache: the mutation's update puts it into the cached
 * order.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import type { note_insert_input } from "@/schema/generated/inputTypes";
import { NotesPanel } from "../../notes/NotesPanel";
import type { AdminOrder } from "../AdminOrder";
import { getOrderNotes } from "../getOrderNotes";
import { AddOrderNoteDocument, SingleOrderDocument } from "../SingleOrder.generated";
import styles from "./OrderNotes.module.css";

/** What staff tell each other about the order. */
export function OrderNotes({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const [addNote] = useMutation(AddOrderNoteDocument, {
    // The note shows at once; the live order brings the list as it is stored.
    update: (cache, { data }) => {
      // Null when nothing was inserted; the cache is then left as it is, and submit reports the
      // failure.
      const note = data?.insert_order_note_one;
      cache.updateQuery({ query: SingleOrderDocument, variables: { id: order.id } }, (shown) => {
        const notes = shown?.order_by_pk?.notes;
        // Returning undefined makes updateQuery write nothing. That covers an order that isn't in
        // the cache and a note that is already listed, which would otherwise show twice.
        if (!note || !notes || notes.some(({ note_id }) => note_id === note.note_id)) return undefined;
        // The new note goes in front: notes 7 and 6 become 8, 7, 6.
        return { order_by_pk: { ...shown.order_by_pk!, notes: [note, ...notes] } };
      });
    },
  });

  const submit = async (note: note_insert_input) => {
    // The note is nested in the row that ties it to the order, so one mutation creates both.
    const { data } = await addNote({ variables: { note: { order_id: order.id, note: { data: note } } } });
    if (!data?.insert_order_note_one) fail("The note wasn't saved");
  };

  return (
    <NotesPanel
      className={styles.notes}
      about={`order-${order.id}`}
      notes={getOrderNotes(order)}
      placeholder={t("newNote")}
      onSubmit={submit}
    />
  );
}
