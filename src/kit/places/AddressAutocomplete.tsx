/*
 * Waits for the Maps services, then offers a place search whose choice is passed on together with
 * its details. A script that fails leads to `withoutSearch`, or to an error where none is given.
 */
import type { ReactNode } from "react";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import type { PlaceOption } from "./createPlaceSearch";
import type { GooglePlace } from "./googleMaps";
import { PlaceSearchField, type PlaceSearchFieldProps } from "./PlaceSearchField";
import { useGoogleMapsPlaces } from "./useGoogleMapsPlaces";

/** What `placeToAddress` makes an address from. */
export type AddressOption = PlaceOption & { details?: GooglePlace };

/**
 * What is left out here the component sets itself, after the caller's props.
 */
interface AddressAutocompleteProps
  extends Omit<PlaceSearchFieldProps, "services" | "detailFields" | "onChoose" | "value"> {
  value?: PlaceOption | null;
  onChange: (option: AddressOption | null) => void;
  /** Takes the place of the search where that cannot load. */
  withoutSearch?: ReactNode;
}

/** A search for a postal address in Canada. */
export function AddressAutocomplete({ onChange, name, withoutSearch, ...selectProps }: AddressAutocompleteProps) {
  const [services, scriptError] = useGoogleMapsPlaces();
  if (scriptError && withoutSearch) return withoutSearch;
  // Thrown outside of the `ErrorBoundary` below, so it reaches the next one further up.
  if (scriptError) throw new Error("The Maps script did not load");
  if (!services) return <Loader />;

  // A cleared field passes on null. A choice the service told nothing about still arrives, with
  // `details` undefined, so `onChange` has to do without them.
  return (
    <ErrorBoundary>
      <PlaceSearchField
        id={name}
        name={name}
        isClearable
        {...selectProps}
        services={services}
        detailFields={["address_components", "formatted_address", "geometry", "place_id"]}
        onChoose={(option, details) => onChange(option && { ...option, details })}
      />
    </ErrorBoundary>
  );
}
