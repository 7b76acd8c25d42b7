/** What the application uses of the Maps library, which the page loads from outside. */
export interface GoogleMaps {
  Map: new (element: Element, options: MapOptions) => GoogleMap;
  OverlayView: new () => MapOverlay;
  LatLng: new (latitude: number, longitude: number) => unknown;
  places: {
    PlacesService: new (element: Element) => PlacesService;
    AutocompleteService: new () => AutocompleteService;
    AutocompleteSessionToken: new () => unknown;
  };
}

export interface MapOptions {
  center?: { lat: number; lng: number };
  zoom?: number;
  scrollwheel?: boolean;
  [setting: string]: unknown;
}

export interface GoogleMap {
  setOptions: (options: MapOptions) => void;
}

/**
 * The library calls `onAdd` and then `draw` after `setMap` is given a map, and `onRemove` after
 * `setMap(null)`. Panes and projection can be asked for only from `onAdd` on.
 */
interface MapOverlay {
  onAdd: () => void;
  draw: () => void;
  onRemove: () => void;
  setMap: (map: GoogleMap | null) => void;
  getPanes: () => { overlayMouseTarget: Element };
  getProjection: () => { fromLatLngToDivPixel: (position: unknown) => { x: number; y: number } };
}

/**
 * The answer comes through the callback and holds no more than the `fields` asked for, so the
 * parts of a `GooglePlace` are optional.
 */
export interface PlacesService {
  getDetails: (
    request: { placeId: string; fields: string[] },
    callback: (place: GooglePlace | null, status: string) => void,
  ) => void;
}

/**
 * Predictions may be null, which `createPlaceSearch` turns into an empty list.
 */
export interface AutocompleteService {
  getPlacePredictions: (
    request: { input: string; componentRestrictions: { country: string }; sessionToken: unknown },
    callback: (predictions: PlacePrediction[] | null, status: string) => void,
  ) => void;
}

export interface PlacePrediction {
  description: string;
  place_id?: string;
  structured_formatting: { main_text: string };
}

export interface GooglePlace {
  place_id?: string;
  name?: string;
  formatted_address?: string;
  formatted_phone_number?: string;
  /**
   * One component can have several types, such as "locality" beside "political". `placeToAddress`
   * reads `short_name` for region and country, and `long_name` for the rest.
   */
  address_components?: { long_name: string; short_name: string; types: string[] }[];
  /** As a text it is the two numbers in parentheses, which is how addresses are stored. */
  geometry?: { location?: { lat: () => number; lng: () => number; toString: () => string } };
}
