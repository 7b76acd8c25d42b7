import { ExternalLink } from "@/kit/links/ExternalLink";

interface TrackingNumberProps {
  parcel: { tracking_number: string | null; tracking_url: string | null };
}

/** Leads to the carrier's page about the parcel, where there is one. */
export function TrackingNumber({ parcel: { tracking_number, tracking_url } }: TrackingNumberProps) {
  if (!tracking_url || tracking_number === "N/A") return tracking_number;
  return <ExternalLink href={tracking_url}>{tracking_number}</ExternalLink>;
}
