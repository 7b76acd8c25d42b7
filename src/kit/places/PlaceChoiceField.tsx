/*
 * Switches between a search field and a card of the chosen place, by what the parent passes as
 * `value`. It keeps no choice of its own: choosing and clearing both go through `onChange`, and
 * the view changes once the parent hands the new value back.
 */
import type { ComponentProps } from "react";
import { Loader } from "@/kit/feedback/Loader";
import { PlaceCard } from "./PlaceCard";
import { type ChosenPlace, PlacesAutocompleteField } from "./PlacesAutocompleteField";
import { useGoogleMapsPlaces } from "./useGoogleMapsPlaces";

interface PlaceChoiceFieldProps
  extends Pick<ComponentProps<typeof PlacesAutocompleteField>, "label" | "placeholder" | "error"> {
  value: ChosenPlace | null;
  onChange: (place: ChosenPlace | null) => void;
}

/** Finds a pharmacy or a business, and then shows which one was chosen. */
export function PlaceChoiceField({ value, onChange, ...fieldProps }: PlaceChoiceFieldProps) {
  const [services, scriptError] = useGoogleMapsPlaces();

  // There is no replacement for the search here, so an error boundary above has to catch this.
  if (scriptError) throw new Error("Could not load Google Maps API");
  if (!services) return <Loader padding={10} size={28} />;

  // The place's data decides, not the value alone: a choice without it leaves the search field
  // standing, and empty.
  if (value?.google_place_data) {
    return <PlaceCard placeResult={value.google_place_data} address={value.label} onClear={() => onChange(null)} />;
  }
  return <PlacesAutocompleteField {...services} {...fieldProps} value={null} onChange={onChange} />;
}
