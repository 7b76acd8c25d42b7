import { useQuery } from "@apollo/client/react";
import { getPlatform } from "@/core/getPlatform";
import { useTenant } from "@/core/tenant/useTenant";
import { useTracking } from "@/core/tracking/useTracking";
import { useLanguage } from "@/core/translation/useLanguage";
import { CompletedPaymentsDocument } from "./CompletedPayments.generated";

/** Returns the function that tells the tag manager of a payment, in cents. */
export function usePaymentEvent() {
  const { trackEvent } = useTracking();
  const { activeTenant } = useTenant();
  const language = useLanguage();
  const { data } = useQuery(CompletedPaymentsDocument);
  const paymentsBefore = data?.transaction_aggregate.aggregate.count ?? 0;
  // Campaigns are set up for it: the second payment counts as the first.
  const [eventCategory, eventAction] =
    paymentsBefore === 1 ? ["activation - hard conversion", "first payment"] : ["nurture - positive event", "payment"];

  return (revenue: number) =>
    trackEvent({
      event: "payment",
      language,
      paymentCount: paymentsBefore + 1,
      revenue,
      platform: getPlatform(),
      tenant: activeTenant,
      eventCategory,
      eventAction,
    });
}
