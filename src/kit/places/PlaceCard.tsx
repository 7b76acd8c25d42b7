import { useMemo } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { outsideAddresses } from "@/core/outsideAddresses";
import { PlaceCardClearIcon } from "@/kit/icons/PlaceCardClearIcon";
import type { GooglePlace } from "./googleMaps";
import styles from "./PlaceCard.module.css";
import { placeToAddress } from "./placeToAddress";

interface PlaceCardProps {
  placeResult?: GooglePlace | null;
  /** The name on record, else that of the place. */
  name?: string | null;
  /** The street line of a place without a street number, and all there is of one without a readable record. */
  address?: string | null;
  onClear?: () => void;
}

/** A chosen pharmacy, clinic or business, with a picture of where it is. */
export function PlaceCard({ placeResult, name, address, onClear }: PlaceCardProps) {
  // Once for each place: what is missing in it is reported every time.
  const lines = useMemo(() => listAddressLines(placeResult, address ?? ""), [placeResult, address]);

  return (
    <div className={styles.card}>
      <StaticMap location={placeResult?.formatted_address ?? address ?? ""} width={500} height={119} />
      {onClear && (
        <button type="button" title="clear" className={styles.clear} onClick={() => onClear()}>
          <PlaceCardClearIcon />
        </button>
      )}
      <address className={styles.text}>
        <strong>{name ?? placeResult?.name}</strong>
        {lines.map((line) => (
          <span key={line}>{line}</span>
        ))}
      </address>
    </div>
  );
}

/** Whoever named the place first may have sent anything as its record. */
function listAddressLines(place: PlaceCardProps["placeResult"], address: string) {
  try {
    const { address_line1, address_line2, locality, region, postcode } = placeToAddress({
      value: { structured_formatting: { main_text: address } },
      details: place ?? undefined,
    });
    return [address_line1, ...(address_line2 ? [address_line2] : []), `${locality}, ${region} ${postcode}`];
  } catch {
    return [address];
  }
}

function StaticMap({ location, width, height }: { location: string; width: number; height: number }) {
  const query = Object.entries({
    center: location,
    key: buildConfig.maps.apiKey,
    maptype: "roadmap",
    size: `${width}x${height}`,
    zoom: 15,
    scale: 2,
    markers: `blue|${location}`,
  })
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join("&");
  return (
    <img
      src={`${outsideAddresses.mapsPicture}?${query}`}
      alt=""
      className={styles.map}
      style={{ aspectRatio: `${width} / ${height}` }}
    />
  );
}
