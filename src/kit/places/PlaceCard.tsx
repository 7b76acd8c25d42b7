import { useMemo } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { outsideAddresses } from "@/core/outsideAddresses";
import { PlaceCardClearIcon } from "@/kit/icons/PlaceCardClearIcon";
import type { GooglePlace } from "./googleMaps";
import styles from "./PlaceCard.module.css";
import { placeToAddress } from "./placeToAddress";

interface PlaceCardProps {
  placeResult: GooglePlace;
  /** The street line of a place without a street number. */
  address?: string;
  onClear?: () => void;
}

/** A chosen pharmacy, clinic or business, with a picture of where it is. */
export function PlaceCard({ placeResult, address = "", onClear }: PlaceCardProps) {
  // Once for each place: what is missing in it is reported every time.
  const { address_line1, address_line2, locality, region, postcode } = useMemo(
    () => placeToAddress({ value: { structured_formatting: { main_text: address } }, details: placeResult }),
    [placeResult, address],
  );

  return (
    <div className={styles.card}>
      <StaticMap location={placeResult.formatted_address ?? ""} width={500} height={119} />
      {onClear && (
        <button type="button" title="clear" className={styles.clear} onClick={() => onClear()}>
          <PlaceCardClearIcon />
        </button>
      )}
      <address className={styles.text}>
        <strong>{placeResult.name}</strong>
        <span>{address_line1}</span>
        {address_line2 && <span>{address_line2}</span>}
        <span>
          {locality}, {region} {postcode}
        </span>
      </address>
    </div>
  );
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
