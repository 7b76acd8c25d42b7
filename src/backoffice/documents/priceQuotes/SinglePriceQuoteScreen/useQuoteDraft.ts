import { useMutation } from "@apollo/client/react";
import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { fail } from "@/core/utilities/fail";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { getNameWithStrength } from "@/domain/medication/getNameWithStrength";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { useLastSave } from "@/kit/saving/useLastSave";
import { followQuote, isSameDraft, type QuoteEdit } from "./followQuote";
import { getQuoteChanges } from "./getQuoteChanges";
import { type PriceQuote, type QuoteDraft, readDraft } from "./quoteLines";
import {
  SinglePriceQuoteDocument,
  UpdatePriceQuoteDocument,
  UpdatePriceQuoteLinesDocument,
} from "./SinglePriceQuoteScreen.generated";

export type EditedQuote = ReturnType<typeof useQuoteDraft>;

/** What staff write for whoever asked. What isn't saved yet stays, whatever others do to the quote meanwhile. */
export function useQuoteDraft(priceQuote: PriceQuote) {
  const { id } = priceQuote;
  const { t } = useTranslation("adminPriceQuotes");
  const formatMoney = useMoneyFormatter();
  const [updateQuote] = useMutation(UpdatePriceQuoteDocument);
  const [updateLines] = useMutation(UpdatePriceQuoteLinesDocument);
  const readQuote = useReadNow(SinglePriceQuoteDocument, (data) => data.price_quote);
  const [edited, setEdited] = useState<QuoteEdit>();
  const draft = edited?.now ?? readDraft(priceQuote);

  const edit = (changed: QuoteEdit) => setEdited(isSameDraft(changed.before, changed.now) ? undefined : changed);
  /** A colleague was faster, and nobody has gone on since. */
  const isRefused = useRef(false);
  const change = (changes: Partial<QuoteDraft>) => {
    isRefused.current = false;
    const begun = edited ?? { seen: priceQuote, before: draft };
    edit({ ...begun, now: { ...draft, ...changes } });
  };

  /** The edit on what is stored by now, from which the next save begins. */
  const follow = async (begun: QuoteEdit) => {
    const stored = (await readQuote({ id })) ?? fail(`Couldn't find price quote ${id}`);
    const { conflicts, isBegunByOthers, ...followed } = followQuote(stored, begun);
    edit(followed);
    if (conflicts.length > 0 || isBegunByOthers) {
      const texts = conflicts.map(({ note, duration_in_months, quantity, total_amount, deleted_at, ...product }) => {
        const name = note ?? getNameWithStrength(product);
        if (deleted_at) return t("removedLine", { name });
        const values = [
          name,
          duration_in_months && `${t("form.fields.durationInMonths")} ${duration_in_months}`,
          quantity && `${t("form.fields.totalQuantity")} ${quantity}`,
          total_amount && formatMoney(total_amount),
        ];
        return values.filter(Boolean).join(", ");
      });
      isRefused.current = true;
      throw new ChangedMeanwhile(stored, texts.join("; "));
    }
    return { ...followed, stored };
  };

  const send = async ({ before, now, stored }: Awaited<ReturnType<typeof follow>>) => {
    const status = stored.status === "PENDING" ? "IN_PROGRESS" : stored.status;
    const set = { status, ...(now.note !== before.note && { note: now.note }) };
    // Of two who start a quote at once only one makes its lines.
    const unchanged = [{ updated_at: { _eq: stored.updated_at } }];
    const variables = { id, unchanged, set };
    // Sent again, it would take its own change for somebody else's.
    const quoteAnswer = await updateQuote({ variables, context: { isHarmlessTwice: false } });
    if (!quoteAnswer.data?.update_price_quote?.returning.length) throw new ChangedMeanwhile(stored);

    const { data } = await updateLines({ variables: getQuoteChanges(id, before, now) });
    if (!data?.update_price_quote_line_item_many?.every((answer) => answer?.returning.length)) {
      throw new ChangedMeanwhile(stored);
    }
  };

  const save = async () => {
    if (!edited) return;
    const begun = await follow(edited);
    const isSaved = async () => {
      const { before, now } = await follow(begun);
      return isSameDraft(before, now);
    };
    await withMinimumDelay(
      sendOrFind(() => send(begun), isSaved),
      1000,
    );
    // New lines have got their numbers.
    await readQuote({ id }).catch(reportError);
    setEdited(undefined);
  };

  const [isLastSave, setIsLastSave] = useState(false);
  useLastSave(async () => {
    if (!edited || isRefused.current) return;
    setIsLastSave(true);
    try {
      await save();
    } catch (error) {
      if (!(error instanceof ChangedMeanwhile)) throw error;
      // Nobody was there to read what a colleague has written: whoever comes back does, at the next "Save".
      setEdited(edited);
    } finally {
      setIsLastSave(false);
    }
  });

  return {
    draft,
    isUnsaved: Boolean(edited),
    /** It is being saved by itself: whoever comes back waits until that has ended. */
    isLastSave,
    change,
    cancel: () => setEdited(undefined),
    save,
  };
}
