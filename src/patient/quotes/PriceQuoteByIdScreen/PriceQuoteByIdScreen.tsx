/*
 * Loads the quote that the address names and shows its note, its receipt and a dialog that asks
 * for the insurance share. The outcome of the load picks the view: a retry notice, a loader, a
 * redirect to the form with a warning, or the quote itself. The share lives here as state because
 * the dialog sets it and the table reads it; it is not sent anywhere from this component. The
 * table can also reopen the dialog.
 */
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { useMatch } from "react-router-dom";
import { HttpError } from "@/core/functions/HttpError";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { Loader } from "@/kit/feedback/Loader";
import { SignInLogo } from "@/kit/illustrations/SignInLogo";
import { EmptyState } from "@/kit/layout/EmptyState";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { PageTitle } from "@/kit/typography/PageTitle";
import { InsuranceCoverageModal } from "./InsuranceCoverageModal";
import { PharmacyTeamNote } from "./PharmacyTeamNote";
import styles from "./PriceQuoteByIdScreen.module.css";
import { QuoteCallToAction } from "./QuoteCallToAction";
import { QuoteReceiptTable } from "./QuoteReceiptTable";
import { usePriceQuote } from "./usePriceQuote";

/** What somebody's medication costs, behind the link in their e-mail. */
export function PriceQuoteByIdScreen() {
  const { t } = useTranslation("priceQuote");
  const { getRouteByName } = useLocalizedRoutes();
  // The hook below takes plain strings, so a part that the address lacks is passed on as an empty
  // one.
  const { id = "", hash = "" } = useMatch(getRouteByName("price-quote-by-id").path)?.params ?? {};
  const { quote, error, retry } = usePriceQuote(id, hash);
  // Undefined means not answered yet, which the table treats differently from 0.
  const [coveragePercent, setCoveragePercent] = useState<number>();
  // Starts as true so that the question comes up with the quote; the dialog still stays closed for
  // a quote without lines.
  const [isCoverageAsked, setIsCoverageAsked] = useState(true);
  usePageTitle(t("priceQuoteById.title"));

  // Must come before the check for undefined: after a failed first load the quote is still
  // undefined, and the loader would never give way to the retry button. A retry clears the error
  // first, which brings the loader back.
  if (error) {
    return (
      <QuoteSheet>
        <RetryNotice onRetry={retry}>
          {t(error instanceof HttpError ? "common:unexpectedError" : "common:signInFailure.network")}
        </RetryNotice>
      </QuoteSheet>
    );
  }
  if (quote === undefined) return <Loader />;
  // Null is the settled answer that the link opens no quote, so there is nothing to retry.
  if (quote === null) {
    return <RouteRedirect to="price-quote" state={{ messages: { warning: t("priceQuoteById.notFound") } }} />;
  }
  return (
    <QuoteSheet footer={<QuoteCallToAction quoteId={id} />}>
      {quote.note && <PharmacyTeamNote text={quote.note} />}
      {quote.line_items.length === 0 ? (
        <EmptyState withoutBorder title={t("emptyState")} />
      ) : (
        <QuoteReceiptTable
          items={quote.line_items}
          coveragePercent={coveragePercent}
          openInsuranceModal={() => setIsCoverageAsked(true)}
        />
      )}
      <InsuranceCoverageModal
        open={isCoverageAsked && quote.line_items.length > 0}
        value={coveragePercent}
        setCoveragePercent={setCoveragePercent}
        onDismiss={() => setIsCoverageAsked(false)}
      />
    </QuoteSheet>
  );
}

/**
 * The frame shared by the retry notice and the quote. The footer sits beside the main element
 * rather than in it, and is left out while there is no quote to act on.
 */
function QuoteSheet({ footer, children }: { footer?: ReactNode; children: ReactNode }) {
  const { t } = useTranslation("priceQuote");
  return (
    <div id="price-quote-by-id" className={styles.ground}>
      <div className={styles.sheet}>
        <main className={styles.content}>
          <SignInLogo />
          <PageTitle>{t("priceQuoteById.title")}</PageTitle>
          {children}
        </main>
        {footer}
      </div>
    </div>
  );
}
