/*
 * Renders a button through a React portal into a detached div, and lets a Google Maps overlay
 * carry that div. React stays in charge of the button's look and clicks, while the map decides
 * where the div stands.
 */
import { useEffect, useState } from "react";
import { createPortal } from "react-dom";
import type { GoogleMap, GoogleMaps } from "@/kit/places/googleMaps";
import styles from "./LocationsMap.module.css";
import pin from "./pin.svg";
import selectedPin from "./pin-selected.svg";

export interface MapLocation {
  id: string | number;
  /** In degrees. */
  lat: number;
  lng: number;
  name?: string;
  selected?: boolean;
}

interface LocationPinProps {
  googleMaps: GoogleMaps;
  map: GoogleMap;
  location: MapLocation;
  onSelect: () => void;
}

/** A button that the map keeps in its place. */
export function LocationPin({ googleMaps, map, location, onSelect }: LocationPinProps) {
  const { lat, lng, name, selected = false } = location;
  // The lazy initializer makes the div once per pin, so the overlay and the portal share one
  // element across renders.
  const [place] = useState(() => document.createElement("div"));

  useEffect(() => {
    const overlay = new googleMaps.OverlayView();
    overlay.onAdd = () => overlay.getPanes().overlayMouseTarget.append(place);
    overlay.onRemove = () => place.remove();
    overlay.draw = () => {
      // The map calls draw again when the projection changes, as on a zoom, so the pixels are
      // worked out here each time.
      const { x, y } = overlay.getProjection().fromLatLngToDivPixel(new googleMaps.LatLng(lat, lng));
      Object.assign(place.style, { position: "absolute", left: `${x}px`, top: `${y}px` });
    };
    overlay.setMap(map);
    // Detaching makes the map call onRemove, which takes the div out.
    return () => overlay.setMap(null);
  }, [googleMaps, map, place, lat, lng]);

  return createPortal(
    <button type="button" className={styles.pin} title={name} aria-pressed={selected} onClick={onSelect}>
      <img src={selected ? selectedPin : pin} alt={name ?? ""} width={40} height={40} />
    </button>,
    place,
  );
}
