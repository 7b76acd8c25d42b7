/** What stands behind the question mark, by key. Null is a key without a value. */
export type QueryRecord = Record<string, string | number | readonly string[] | null | undefined>;

/** Writes keys in order, so that the same view always has the same address. */
export function writeQueryString(record: QueryRecord) {
  return Object.keys(record)
    .sort()
    .flatMap((key) => {
      const value = record[key];
      if (value === undefined) return [];
      if (value === null) return [encode(key)];
      const values = Array.isArray(value) ? value : [value];
      return values.map((item) => `${encode(key)}=${encode(String(item))}`);
    })
    .join("&");
}

export function readQueryString(search: string) {
  const found = new Map<string, string | string[] | null>();
  for (const piece of search.replace(/^\?/, "").split("&")) {
    if (!piece) continue;
    const end = piece.indexOf("=");
    const key = decode(end < 0 ? piece : piece.slice(0, end));
    const value = end < 0 ? null : decode(piece.slice(end + 1));
    found.set(key, found.has(key) ? [found.get(key) ?? "", value ?? ""].flat() : value);
  }
  return Object.fromEntries([...found].sort(([a], [b]) => (a < b ? -1 : 1)));
}

function encode(text: string) {
  return encodeURIComponent(text).replace(
    /[!'()*]/g,
    (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`,
  );
}

function decode(text: string) {
  const spaced = text.replaceAll("+", " ");
  try {
    return decodeURIComponent(spaced);
  } catch {
    return spaced;
  }
}
