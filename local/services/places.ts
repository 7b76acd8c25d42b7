/** A place as the Maps service describes it. */
interface Place {
  /**
   * Clinics and pharmacies are matched to a place by this id, so it has to equal theirs.
   */
  place_id: string;
  name: string;
  formatted_address: string;
  formatted_phone_number?: string;
  address_components: { long_name: string; short_name: string; types: string[] }[];
  geometry: { location: { lat: number; lng: number } };
}

/** All that the place search knows: addresses in and outside the served region, pharmacies, a clinic, a business. */
export const places: Place[] = [
  place("home-montreal", "1200 Avenue Papineau", "Montréal", "QC", "H2K 4R5", 45.5226, -73.5551),
  place("home-quebec", "85 Rue Saint-Paul", "Québec", "QC", "G1K 3V8", 46.8165, -71.2068),
  place("home-laval", "2-450 Boulevard des Prairies", "Laval", "QC", "H7V 1B7", 45.5573, -73.7124),
  place("home-gatineau", "40 Rue Laval", "Gatineau", "QC", "J8X 3H3", 45.4285, -75.7105),
  place("home-ottawa", "200 Bank Street", "Ottawa", "ON", "K2P 1X2", 45.4161, -75.6964),
  place("pharmacy-marche", "3500 Rue Saint-Denis", "Montréal", "QC", "H2X 3L3", 45.5176, -73.5679, {
    name: "Pharmacie du Marché",
    phone: "(514) 555-0142",
  }),
  place("pharmacy-riviere", "610 Rue Saint-Joseph Est", "Québec", "QC", "G1K 3B8", 46.8139, -71.2244, {
    name: "Pharmacie de la Rivière",
    phone: "(418) 555-0117",
  }),
  place("clinic-belvedere", "4100 Rue Molson", "Montréal", "QC", "H1Y 3N1", 45.5502, -73.5657, {
    name: "Clinique médicale Belvédère",
    phone: "(514) 555-0160",
  }),
  place("business-erables", "75 Rue des Érables", "Longueuil", "QC", "J4H 1K1", 45.5312, -73.5181, {
    name: "Résidence Les Érables",
    phone: "(450) 555-0133",
  }),
];

/** Every word must occur somewhere. A text that fits nothing gets every place, so that any address typed leads on. */
export function searchPlaces(text: string) {
  // Blank text, or text of punctuation such as commas, leaves no words and gets an empty list, not
  // the fallback below.
  const words = plain(text).split(/\s+/).filter(Boolean);
  if (words.length === 0) return [];
  const found = places.filter((place) => {
    const description = plain(describe(place));
    // Parts of words count, in the address as well as the name: "laval" finds the home in Laval
    // and the one on Rue Laval in Gatineau.
    return words.every((word) => description.includes(word));
  });
  // The order of `places` matters here: a text that fits nothing gets the first five, which are
  // the homes.
  return (found.length > 0 ? found : places).slice(0, 5).map((place) => ({
    place_id: place.place_id,
    description: describe(place),
    structured_formatting: { main_text: place.name, secondary_text: place.formatted_address },
  }));
}

/**
 * A home is named after its street, with which its address begins, so the name isn't put in front
 * a second time.
 */
function describe({ name, formatted_address }: Place) {
  return formatted_address.startsWith(name) ? formatted_address : `${name}, ${formatted_address}`;
}

/**
 * Applied to the typed text and the description alike, or accents would keep them apart. NFD has
 * to come first: it splits "é" into a letter and a mark, and only then can the mark be dropped.
 * Hyphens stay, so "Saint-Denis" becomes the single word "saint-denis".
 */
function plain(text: string) {
  return text
    .normalize("NFD")
    .replace(/\p{M}/gu, "")
    .replace(/[^\p{L}\p{N}-]+/gu, " ")
    .toLowerCase()
    .trim();
}

/**
 * `province` is expected to be "QC" or "ON": whatever isn't "QC" gets the long name "Ontario".
 */
function place(
  id: string,
  street: string,
  city: string,
  province: string,
  postalCode: string,
  lat: number,
  lng: number,
  business?: { name: string; phone: string },
): Place {
  // Cut at the first space: "2-450 Boulevard des Prairies" gives "2-450" and "Boulevard des
  // Prairies". A street without a space doesn't match and leaves both empty.
  const [, number = "", route = ""] = /^(\S+) (.+)$/.exec(street) ?? [];
  const component = (type: string, long_name: string, short_name = long_name) => ({
    long_name,
    short_name,
    types: [type],
  });
  // Without a business the street serves as the name, and the phone key is left out altogether.
  return {
    place_id: id,
    name: business?.name ?? street,
    formatted_address: `${street}, ${city}, ${province} ${postalCode}, Canada`,
    ...(business && { formatted_phone_number: business.phone }),
    address_components: [
      component("street_number", number),
      component("route", route),
      component("locality", city),
      component("administrative_area_level_1", province === "QC" ? "Québec" : "Ontario", province),
      component("country", "Canada", "CA"),
      component("postal_code", postalCode),
    ],
    geometry: { location: { lat, lng } },
  };
}
