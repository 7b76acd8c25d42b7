/*
 * Loads Google Maps and then shows a map with one LocationPin per location. LocationsMap gives an
 * error text or a loader until the services are there, and only then mounts LoadedMap. LoadedMap
 * creates the map in its div and keeps it in state, and that state change is what lets the pins
 * render. A click on a pin only reports its id to the caller.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import type { GoogleMap, GoogleMaps, MapOptions } from "@/kit/places/googleMaps";
import { useGoogleMapsPlaces } from "@/kit/places/useGoogleMapsPlaces";
import { LocationPin, type MapLocation } from "./LocationPin";
import styles from "./LocationsMap.module.css";

interface LocationsMapProps {
  locations: MapLocation[];
  onSelectLocation?: (id: MapLocation["id"]) => void;
  /** Settings of the map itself. */
  options?: MapOptions;
}

/** Pick-up locations as pins on a map. Which one is selected is for the caller to hold. */
export function LocationsMap(props: LocationsMapProps) {
  const { t } = useTranslation("common");
  const [services, scriptError] = useGoogleMapsPlaces();

  useEffect(() => {
    if (scriptError) console.error("Error loading Google Maps:", scriptError);
  }, [scriptError]);

  if (scriptError) return <p>{t("googleMapError")}</p>;
  if (!services) return <Loader padding={0} />;
  return <LoadedMap googleMaps={services.googleMaps} {...props} />;
}

function LoadedMap({
  googleMaps,
  locations,
  onSelectLocation,
  options,
}: LocationsMapProps & { googleMaps: GoogleMaps }) {
  const box = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<GoogleMap>();

  const [first] = locations;
  const center = first && { lat: first.lat, lng: first.lng };

  // As an effect event it reads the latest centre and options without depending on them, so a new
  // options object does not build a new map.
  const drawMap = useEffectEvent((element: HTMLElement) =>
    setMap(new googleMaps.Map(element, { center, zoom: 11, ...options })),
  );
  useEffect(() => {
    const element = box.current!;
    drawMap(element);
    return () => element.replaceChildren();
  }, [googleMaps]);

  // Runs when the map appears or the first location's id changes; new coordinates under the same
  // id do not move the map. Without locations it does nothing. The options are spread last, so a
  // centre in them wins.
  const moveMap = useEffectEvent(() => {
    if (center) map?.setOptions({ center, ...options });
  });
  // The locations may come after the map.
  useEffect(() => moveMap(), [map, first?.id]);

  return (
    <div ref={box} className={styles.map}>
      {map &&
        locations.map((location) => (
          <LocationPin
            key={location.id}
            googleMaps={googleMaps}
            map={map}
            location={location}
            onSelect={() => onSelectLocation?.(location.id)}
          />
        ))}
    </div>
  );
}
