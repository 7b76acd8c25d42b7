/*
 * Loads the quote named in the address, follows its changes and lays out the page around it.
 * `SinglePriceQuoteScreen` waits for the record, then `QuotePage` makes the one draft that the
 * editor and the header actions share. Edits in the editor therefore decide at once whether the
 * quote can be sent.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { fail } from "@/core/utilities/fail";
import { formatPriceQuoteId, parseDisplayId } from "@/domain/displayIds";
import { Button } from "@/kit/buttons/Button";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { getPublicQuoteAddress } from "../getPublicQuoteAddress";
import { PriceQuoteEditor } from "./PriceQuoteEditor";
import { PriceQuoteInfo } from "./PriceQuoteInfo";
import type { PriceQuote } from "./quoteLines";
import { SendPriceQuoteButton } from "./SendPriceQuoteButton";
import { SinglePriceQuoteDocument } from "./SinglePriceQuoteScreen.generated";
import { type EditedQuote, useQuoteDraft } from "./useQuoteDraft";

/** What somebody asked the price of, and what the pharmacy answers. */
export function SinglePriceQuoteScreen() {
  const { t } = useTranslation("adminPriceQuotes");
  const id = parseDisplayId(useParams().id ?? "");
  // Empty while loading, which shows the loader. An answer without a quote is an error instead, so
  // the loader doesn't stay forever.
  const priceQuote = useLiveRecord(
    SinglePriceQuoteDocument,
    { id },
    (data) => data.price_quote ?? fail(`Couldn't find price quote ${id}`),
  );
  usePageTitle(t("title"));

  if (!priceQuote) return <Loader />;
  // The key starts a new page for another id, so a draft never moves to a different quote. A
  // change to the same quote keeps the page and its draft.
  return <QuotePage key={id} priceQuote={priceQuote} />;
}

function QuotePage({ priceQuote }: { priceQuote: PriceQuote }) {
  const edited = useQuoteDraft(priceQuote);

  // The actions depend on the stored lines, not on those of the draft: a quote that was started
  // but never saved has neither a preview nor a send button.
  return (
    <AdminPageLayout
      title={`${formatPriceQuoteId(priceQuote.id)} / ${priceQuote.email}`}
      actions={priceQuote.line_items.length > 0 && <QuoteActions priceQuote={priceQuote} edited={edited} />}
      sidebar={<PriceQuoteInfo priceQuote={priceQuote} />}
    >
      <PriceQuoteEditor priceQuote={priceQuote} edited={edited} />
    </AdminPageLayout>
  );
}

function QuoteActions({ priceQuote, edited }: { priceQuote: PriceQuote; edited: EditedQuote }) {
  const { t } = useTranslation("adminPriceQuotes");
  return (
    <>
      <Button as={ExternalLink} basic href={getPublicQuoteAddress(priceQuote)}>
        {t("preview")}
      </Button>
      {priceQuote.status !== "SENT" && <SendPriceQuoteButton priceQuote={priceQuote} label={t("send")} {...edited} />}
    </>
  );
}
