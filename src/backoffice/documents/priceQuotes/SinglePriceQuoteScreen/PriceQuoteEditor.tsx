/*
 * Edits the lines and the note of one quote's draft. While the draft has no lines, a single button
 * makes them from the requested items; after that come the note, a table of lines and the buttons
 * to add, cancel and save. Each edit builds the next value from the current draft and hands it to
 * `change`, so no copy is kept here. A failed save ends in `SaveFailure`.
 */
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { PlayIcon, PlusCircleIcon } from "@/kit/icons/pictures";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { RichText } from "@/kit/RichText";
import styles from "./PriceQuoteEditor.module.css";
import { QuoteLineRow } from "./QuoteLineRow";
import { createLine, type PriceQuote, quoteItemsToLineItems, removeLine } from "./quoteLines";
import type { EditedQuote } from "./useQuoteDraft";

interface PriceQuoteEditorProps {
  priceQuote: PriceQuote;
  /**
   * The send button in the page header gets its props from this same object, so both work on one
   * draft.
   */
  edited: EditedQuote;
}

/** Prices what was asked for. */
export function PriceQuoteEditor({ priceQuote, edited }: PriceQuoteEditorProps) {
  const { t } = useTranslation("adminPriceQuotes");
  const { runAction, isRunning } = useRunningAction();
  const { draft, isUnsaved, isLastSave, change, cancel, save } = edited;

  // Lines marked with `deleted_at` count here as well: a draft that holds nothing else shows an
  // empty table, not the start button.
  if (draft.lines.length === 0) {
    return (
      <div className={styles.start}>
        <Button
          primary
          icon={<PlayIcon />}
          onClick={() => change({ lines: quoteItemsToLineItems(priceQuote.quote_items) })}
        >
          {t("form.startTheQuote")}
        </Button>
      </div>
    );
  }

  // Edits go over all of `draft.lines`, not the filtered ones, or the lines marked as deleted
  // would drop out of the draft. They match by `key`, as a new line has no id yet. A generic goes
  // right behind its line: adding one to A in [A, B] gives [A, generic, B]. Every call starts from
  // the draft of this render, so a row has to send fields that belong together in one call. Cancel
  // rests during a save, and an emptied note becomes null.
  return (
    <AskBeforeLeaving isUnsaved={isUnsaved} isSaving={isRunning || isLastSave}>
      <div className={styles.editor}>
        <TextAreaField
          name="note"
          label={<RichText>{t("form.noPersonalInfo")}</RichText>}
          rows={2}
          value={draft.note ?? ""}
          onChange={({ target }) => change({ note: target.value || null })}
        />
        <table className={styles.table}>
          <thead>
            <tr>
              <th>{t("form.fields.drug")}</th>
              <th>{t("form.fields.durationInMonths")}</th>
              <th>{t("form.fields.totalQuantity")}</th>
              <th>{t("form.fields.totalAmount")}</th>
              <th />
            </tr>
          </thead>
          <tbody>
            {draft.lines
              .filter(({ deleted_at }) => !deleted_at)
              .map((line) => (
                <QuoteLineRow
                  key={line.key}
                  line={line}
                  quoteItems={priceQuote.quote_items}
                  onChange={(changes) =>
                    change({
                      lines: draft.lines.map((other) => (other.key === line.key ? { ...line, ...changes } : other)),
                    })
                  }
                  onAddGeneric={() =>
                    change({
                      lines: draft.lines.flatMap((other) =>
                        other.key === line.key ? [line, createLine({ is_generic_of_id: line.id })] : other,
                      ),
                    })
                  }
                  onRemove={() => change({ lines: removeLine(draft.lines, line) })}
                />
              ))}
          </tbody>
        </table>
        <div className={styles.buttons}>
          <Button
            basic
            icon={<PlusCircleIcon />}
            onClick={() => change({ lines: [...draft.lines, createLine({ ingredient: "" })] })}
          >
            {t("form.addProduct")}
          </Button>
          <Button basic disabled={!isUnsaved || isRunning} onClick={cancel}>
            {t("form.cancel")}
          </Button>
          <Button
            primary
            disabled={!isUnsaved}
            loading={isRunning}
            onClick={() => runAction(save, { messages: { error: (error) => <SaveFailure error={error} /> } })}
          >
            {t("form.save")}
          </Button>
        </div>
      </div>
    </AskBeforeLeaving>
  );
}

/**
 * Anything can be thrown, so a value that isn't an Error is shown as a string.
 */
function SaveFailure({ error }: { error: unknown }) {
  const { t } = useTranslation("adminPriceQuotes");
  return (
    <>
      <strong>{t("form.errorSavingPriceQuote")}</strong>
      <br />
      <code>{error instanceof Error ? error.message : String(error)}</code>
    </>
  );
}
