/*
 * Shows the address field, the place field and the map of locations, each as a controlled widget
 * with its own state. A choice flows from the widget through its setter and back in as a prop, and
 * the three don't influence one another.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { LocationsMap } from "@/domain/delivery/LocationsMap";
import { AddressAutocomplete, type AddressOption } from "@/kit/places/AddressAutocomplete";
import { formatAddress } from "@/kit/places/formatAddress";
import { PlaceChoiceField } from "@/kit/places/PlaceChoiceField";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { placeToAddress } from "@/kit/places/placeToAddress";
import { Specimen, SpecimenGroup } from "./Specimen";

/**
 * The ids have to be unique, since the selection is found by id alone.
 */
const lockers = [
  { id: "a", name: "Plateau", lat: 45.525, lng: -73.58 },
  { id: "b", name: "Verdun", lat: 45.46, lng: -73.57 },
  { id: "c", name: "Laval", lat: 45.57, lng: -73.69 },
];

export function PlaceSpecimens() {
  const { t } = useTranslation("common");
  // Null means that nothing is chosen. The formatted line appears only when the option also has
  // details, so an option without them fills the field but shows no line.
  const [address, setAddress] = useState<AddressOption | null>(null);
  const [place, setPlace] = useState<ChosenPlace | null>(null);
  // Starts with the id of the first locker, so one is selected from the beginning. The selected
  // flag is worked out on each render by strict comparison: after "b" is chosen, only Verdun gets
  // true. The type also admits numbers, but the number 1 would not match an id "1".
  const [locker, setLocker] = useState<string | number>("a");

  return (
    <SpecimenGroup title="Places">
      <Specimen name="AddressAutocomplete" from="places" stacked>
        <AddressAutocomplete name="address" label={t("select")} value={address} onChange={setAddress} />
        {address?.details && <p>{formatAddress(placeToAddress(address), true)}</p>}
      </Specimen>
      <Specimen name="PlaceChoiceField" from="places" stacked>
        <PlaceChoiceField label={t("select")} value={place} onChange={setPlace} />
      </Specimen>
      <Specimen name="LocationsMap" from="delivery" room="domain" wide stacked>
        <div style={{ height: 320 }}>
          <LocationsMap
            locations={lockers.map((location) => ({ ...location, selected: location.id === locker }))}
            onSelectLocation={setLocker}
          />
        </div>
      </Specimen>
    </SpecimenGroup>
  );
}
