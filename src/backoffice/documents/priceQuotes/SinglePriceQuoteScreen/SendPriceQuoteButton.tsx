/*
 * Sets the status of a quote to SENT after a confirmation. `findSendObstacle` looks at the draft
 * first, and whatever it finds disables the button and is explained beside it. The mutation is
 * tied to the `updated_at` on the screen, so a quote that was changed since isn't sent with prices
 * nobody here has seen. `sendOrFind` gets both the mutation and a way to look up whether the quote
 * is sent.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { useReadNow } from "@/kit/data/useReadNow";
import { MailIcon } from "@/kit/icons/pictures";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { findSendObstacle } from "./findSendObstacle";
import type { PriceQuote } from "./quoteLines";
import { SinglePriceQuoteDocument, UpdatePriceQuoteDocument } from "./SinglePriceQuoteScreen.generated";
import type { EditedQuote } from "./useQuoteDraft";

interface SendPriceQuoteButtonProps extends Pick<EditedQuote, "draft" | "isUnsaved"> {
  priceQuote: PriceQuote;
  label: string;
}

/** Tells whoever asked that the prices are there. It rests until they are, and until they are those on the screen. */
export function SendPriceQuoteButton({ priceQuote, draft, isUnsaved, label }: SendPriceQuoteButtonProps) {
  const { t } = useTranslation("adminPriceQuotes");
  const { runAction, isRunning } = useRunningAction();
  const [updateQuote] = useMutation(UpdatePriceQuoteDocument);
  const readQuote = useReadNow(SinglePriceQuoteDocument, (data) => data.price_quote);
  const obstacle = findSendObstacle(draft, isUnsaved);
  const { id, updated_at } = priceQuote;

  const sendAsSeen = async () => {
    // Every save renews it.
    const unchanged = [{ updated_at: { _eq: updated_at } }];
    const { data } = await updateQuote({ variables: { id, unchanged, set: { status: "SENT" } } });
    // No returned row means that no quote matched both the id and the time, so nothing was sent.
    // Without this check the mutation would pass for a success.
    if (!data?.update_price_quote?.returning.length) throw new ChangedMeanwhile();
  };
  // A quote that can't be found counts as not sent.
  const isSent = async () => (await readQuote({ id }))?.status === "SENT";

  // The first two reasons concern the whole quote; the others name a line by its number and name.
  // Declining the confirmation stops before `runAction`, so the button doesn't start loading.
  return (
    <>
      {obstacle && (
        <small>
          {obstacle.reason === "unsaved" || obstacle.reason === "withoutLines"
            ? t(`notToSend.${obstacle.reason}`)
            : t(`notToSend.${obstacle.reason}`, { number: obstacle.number, name: obstacle.name })}
        </small>
      )}
      <Button
        primary
        icon={<MailIcon />}
        disabled={Boolean(obstacle)}
        loading={isRunning}
        onClick={() =>
          window.confirm("Are you sure you want to send this price quote?") &&
          runAction(() => withMinimumDelay(sendOrFind(sendAsSeen, isSent), 1000), {
            messages: { error: "There was an error updating the price quote" },
          })
        }
      >
        {label}
      </Button>
    </>
  );
}
