import type { ReactNode } from "react";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import type { fax_detailsFragment } from "./Fax.generated";
import { type FaxProperties, parseFaxProperties } from "./faxProperties";

interface ValueProps {
  fax: fax_detailsFragment;
  read: (properties: FaxProperties) => ReactNode;
}

/** What a provider tells of a fax. Where its record is odd, only this is missing. */
export function FaxProviderValue({ fallback = null, ...value }: ValueProps & { fallback?: ReactNode }) {
  return (
    <ErrorBoundary attempt={value.fax.updated_at} fallback={fallback}>
      <Value {...value} />
    </ErrorBoundary>
  );
}

function Value({ fax, read }: ValueProps) {
  return read(parseFaxProperties(fax.properties));
}
