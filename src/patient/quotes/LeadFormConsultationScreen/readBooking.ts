export interface Booking {
  /** The address of the person's booking at the booking service, and its last part. */
  uri: string;
  external_id: string | undefined;
  /** The message as it came; the back end replaces it by what it learns from the service. */
  data: object;
}

/** Reads the message of a new booking. Nothing without the address of the booking. */
export function readBooking(data: unknown): Booking | undefined {
  const { payload } = data as { payload?: { invitee?: { uri?: unknown } } };
  const uri = payload?.invitee?.uri;
  if (typeof uri !== "string" || !uri) return undefined;
  const segments = uri.split("/");
  const place = segments.indexOf("invitees");
  return { uri, external_id: place < 0 ? undefined : segments[place + 1], data: data as object };
}
