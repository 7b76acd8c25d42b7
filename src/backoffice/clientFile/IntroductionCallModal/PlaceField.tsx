/*
 * Lets staff search for a place and hands the choice on as a place record, or null once it is
 * cleared. The outer component only counts attempts; the inner one loads the map services and
 * shows a retry notice, a loader or the search field. Typed text is passed to setText until a
 * place is chosen or cleared.
 */
import { type ReactNode, useState } from "react";
import type { RefCallBack } from "react-hook-form";
import { toPlaceRecord } from "@/domain/clients/toPlaceRecord";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { Loader } from "@/kit/feedback/Loader";
import { PlacesAutocompleteField } from "@/kit/places/PlacesAutocompleteField";
import { useGoogleMapsPlaces } from "@/kit/places/useGoogleMapsPlaces";
import type { PlaceRecord } from "./IntroductionCallFormValues";
import { useSearchText } from "./useSearchText";

interface PlaceFieldProps {
  question: "clinic" | "transferRequests";
  /** Of several places that answer the question. */
  index?: number;
  label: ReactNode;
  placeholder?: string;
  error?: string;
  ref?: RefCallBack;
  value: PlaceRecord | null;
  onChange: (place: PlaceRecord | null) => void;
}

/** A search for a pharmacy or a clinic. Where it doesn't load, the rest of the call goes on. */
export function PlaceField(props: PlaceFieldProps) {
  const [attempt, setAttempt] = useState(0);
  // A new key mounts PlaceSearch afresh, so its hooks start over after a failed load.
  return <PlaceSearch key={attempt} {...props} onRetry={() => setAttempt(attempt + 1)} />;
}

function PlaceSearch(props: PlaceFieldProps & { onRetry: () => void }) {
  const { question, index, value, onChange, onRetry, ...fieldProps } = props;
  const [services, scriptError] = useGoogleMapsPlaces();
  const setText = useSearchText(question, index);
  if (scriptError) return <RetryNotice onRetry={onRetry} />;
  if (!services) return <Loader />;

  return (
    <PlacesAutocompleteField
      {...fieldProps}
      {...services}
      isClearable
      value={value && { name: value.name ?? "", address: value.address ?? "" }}
      onTextChange={setText}
      onChange={(place) => {
        // Emptied on a choice and on clearing alike, since neither leaves a search open.
        setText("");
        // A place without google_place_data leaves the value as it was.
        if (!place) onChange(null);
        else if (place.google_place_data) onChange(toPlaceRecord(place.google_place_data));
      }}
    />
  );
}
