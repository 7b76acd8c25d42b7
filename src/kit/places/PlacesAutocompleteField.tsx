import type { ReactNode } from "react";
import type { PlaceOption } from "./createPlaceSearch";
import type { GooglePlace } from "./googleMaps";
import { PlaceSearchField } from "./PlaceSearchField";
import type { GooglePlacesServices } from "./useGoogleMapsPlaces";

/** A chosen place, with what the service tells about it. */
export type ChosenPlace = PlaceOption & { google_place_data?: GooglePlace };

/** A pharmacy or clinic as the back end stores it. */
interface StoredPlace {
  name: string;
  address: string;
}

interface PlacesAutocompleteFieldProps
  extends Pick<GooglePlacesServices, "service" | "sessionToken" | "autocompleteService"> {
  /** Receives the place as plain data. */
  onChange: (place: ChosenPlace | null) => void;
  /** Receives what somebody types. `onChange` tells what they then choose. */
  onTextChange?: (text: string) => void;
  value?: PlaceOption | StoredPlace | null;
  label?: ReactNode;
  placeholder?: string;
  error?: string;
  isClearable?: boolean;
}

/** A search for a pharmacy, a clinic or a business in Canada. */
export function PlacesAutocompleteField({
  service,
  sessionToken,
  autocompleteService,
  onChange,
  value,
  placeholder = "",
  isClearable = false,
  ...selectProps
}: PlacesAutocompleteFieldProps) {
  return (
    <PlaceSearchField
      aria-label={selectProps.label ? undefined : placeholder}
      {...selectProps}
      touched
      isClearable={isClearable}
      placeholder={placeholder}
      value={value as PlaceOption}
      getOptionLabel={describePlace}
      services={{ service, sessionToken, autocompleteService }}
      detailFields={[
        "name",
        "formatted_phone_number",
        "address_components",
        "formatted_address",
        "geometry",
        "place_id",
      ]}
      // The service's answer holds functions, which no record can carry.
      onChoose={(option, place) =>
        onChange(option && JSON.parse(JSON.stringify({ ...option, google_place_data: place })))
      }
    />
  );
}

function describePlace(place: PlaceOption | StoredPlace) {
  return "name" in place && place.name && place.address
    ? `${place.name} - ${place.address}`
    : (place as PlaceOption).label;
}
