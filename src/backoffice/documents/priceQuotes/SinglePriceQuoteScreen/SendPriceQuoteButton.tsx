import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { MailIcon } from "@/kit/icons/pictures";
import type { PriceQuote } from "./quoteLines";
import { useUpdatePriceQuoteMutation } from "./useUpdatePriceQuoteMutation";

interface SendPriceQuoteButtonProps {
  priceQuote: Pick<PriceQuote, "id">;
  label: string;
}

/** Tells whoever asked that the prices are there: those that are saved. */
export function SendPriceQuoteButton({ priceQuote, label }: SendPriceQuoteButtonProps) {
  const { runAction, isRunning } = useRunningAction();
  const updatePriceQuote = useUpdatePriceQuoteMutation();

  const send = () =>
    updatePriceQuote({ id: priceQuote.id, priceQuote: { status: "SENT" }, lineItems: [], drugPrices: [] });

  return (
    <Button
      primary
      icon={<MailIcon />}
      loading={isRunning}
      onClick={() =>
        window.confirm("Are you sure you want to send this price quote?") &&
        runAction(send, { messages: { error: "There was an error updating the price quote" } })
      }
    >
      {label}
    </Button>
  );
}
