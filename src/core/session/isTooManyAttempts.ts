import { HttpError } from "../functions/HttpError";
import { isFirebaseError } from "./isFirebaseError";

/** The back end or the sign-in service wants a pause: trying again at once cannot work. */
export function isTooManyAttempts(error: unknown) {
  if (error instanceof HttpError) return error.status === 429;
  return isFirebaseError(error) && error.code === "auth/too-many-requests";
}
