import { useId, useRef, useState } from "react";
import type { GroupBase } from "react-select";
import { useLatest } from "@/core/utilities/useLatest";
import { AsyncSelectField, type AsyncSelectFieldProps } from "@/kit/fields/AsyncSelectField";
import { createPlaceSearch, type PlaceOption } from "./createPlaceSearch";
import type { GooglePlace } from "./googleMaps";
import type { GooglePlacesServices } from "./useGoogleMapsPlaces";

type SelectProps = AsyncSelectFieldProps<PlaceOption, false, GroupBase<PlaceOption>>;

export interface PlaceSearchFieldProps extends Omit<SelectProps, "id" | "loadOptions" | "onChange"> {
  id?: string;
  services: Pick<GooglePlacesServices, "service" | "sessionToken" | "autocompleteService">;
  /** What to ask about the chosen place. */
  detailFields: string[];
  /** Receives the chosen option with its place, absent when the service told nothing, or null when cleared. */
  onChoose: (option: PlaceOption | null, place?: GooglePlace) => void;
}

/** A search for one place. */
export function PlaceSearchField({ services, detailFields, onChoose, ...selectProps }: PlaceSearchFieldProps) {
  const generatedId = useId();
  const [search] = useState(() => createPlaceSearch(services));
  const lastChoice = useRef<PlaceOption>(null);
  const [isLoadingDetails, setIsLoadingDetails] = useState(false);
  // By the time the details come, the form may have been submitted: its fields then need to know that they are filled.
  const latestOnChoose = useLatest(onChoose);

  const handleChange = (option: PlaceOption | null) => {
    lastChoice.current = option;
    setIsLoadingDetails(Boolean(option));
    if (!option) return onChoose(null);
    services.service.getDetails({ placeId: option.value.place_id ?? "", fields: detailFields }, (place) => {
      // Meanwhile somebody may have cleared the field or chosen another place.
      if (lastChoice.current !== option) return;
      setIsLoadingDetails(false);
      latestOnChoose.current(option, place ?? undefined);
    });
  };

  return (
    <AsyncSelectField<PlaceOption, false, GroupBase<PlaceOption>>
      id={generatedId}
      cacheOptions
      isLoading={isLoadingDetails}
      {...selectProps}
      loadOptions={search}
      onChange={handleChange}
    />
  );
}
