/*
 * Joins the loading of an outside script to React state. Once the script is there, an effect tries
 * to build the services, and tries again after growing pauses while that throws. They enter the
 * state together, so a caller sees none of them or all.
 */
import { useEffect, useState } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useScript } from "@/kit/data/useScript";
import type { AutocompleteService, GoogleMaps, PlacesService } from "./googleMaps";

export interface GooglePlacesServices {
  googleMaps: GoogleMaps;
  service: PlacesService;
  sessionToken: unknown;
  autocompleteService: AutocompleteService;
}

const lastAttempt = 5;

/** Loads the Maps library, and gives its place services once they are there and whether its script failed. */
export function useGoogleMapsPlaces() {
  const query = `key=${encodeURIComponent(buildConfig.maps.apiKey)}&libraries=places`;
  const [loaded, scriptError] = useScript("google-maps-places", `${outsideAddresses.mapsScript}?${query}`);
  const [services, setServices] = useState<GooglePlacesServices>();

  // A loaded script may still be fetching parts of its own.
  useEffect(() => {
    if (!loaded) return;
    let timer: ReturnType<typeof setTimeout>;
    const attempt = (number: number) => {
      try {
        setServices(startServices());
      } catch (error) {
        // The pause after attempt n is 10^n milliseconds: 1, 10, 100, 1,000 and 10,000 before
        // attempts 1 to 5. The report follows 100 seconds after number 5 has failed.
        const next = () => (number < lastAttempt ? attempt(number + 1) : reportError(error));
        timer = setTimeout(next, 10 ** number);
      }
    };
    attempt(0);
    // Attempts follow one another, so one timer covers whichever retry or report is pending.
    return () => clearTimeout(timer);
  }, [loaded]);

  return [services, scriptError] as const;
}

/**
 * Throws while `google.maps` or its `places` part is missing, and the retries rely on that.
 */
function startServices(): GooglePlacesServices {
  const googleMaps = (window as unknown as { google: { maps: GoogleMaps } }).google.maps;
  return {
    googleMaps,
    service: new googleMaps.places.PlacesService(document.createElement("div")),
    sessionToken: new googleMaps.places.AutocompleteSessionToken(),
    autocompleteService: new googleMaps.places.AutocompleteService(),
  };
}
