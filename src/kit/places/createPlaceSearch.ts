import type { PlacePrediction } from "./googleMaps";
import type { GooglePlacesServices } from "./useGoogleMapsPlaces";

export interface PlaceOption {
  label: string;
  value: PlacePrediction;
}

const pause = 300;

/**
 * Looks up places in Canada. The first text is asked for at once, those typed quickly after it only when the typing
 * pauses. A text that another one overtook gets no answer: nobody waits for it any longer.
 */
export function createPlaceSearch({
  autocompleteService,
  sessionToken,
}: Pick<GooglePlacesServices, "autocompleteService" | "sessionToken">) {
  let lastLookUp = 0;
  let timer: ReturnType<typeof setTimeout>;

  return (text: string) =>
    new Promise<PlaceOption[]>((resolve) => {
      const ask = () => {
        autocompleteService.getPlacePredictions(
          { input: text, componentRestrictions: { country: "ca" }, sessionToken },
          (predictions) => resolve((predictions ?? []).map((value) => ({ label: value.description, value }))),
        );
      };
      clearTimeout(timer);
      if (!text) resolve([]);
      else if (Date.now() - lastLookUp >= pause) ask();
      else timer = setTimeout(ask, pause);
      lastLookUp = Date.now();
    });
}
