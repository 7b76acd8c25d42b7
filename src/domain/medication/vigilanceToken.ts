/*
 * Keeps the token in `localStore` together with the time it expires, and gives it back only until
 * then.
 */
import { localStore } from "@/core/storage/localStore";
import { isNumber, isRecord, isText, tryCheck } from "@/core/utilities/checks";

const entry = "vigilance-web-auth-token";
/**
 * One day in milliseconds, counted from the moment of writing, not from when the token was issued.
 */
const life = 86_400_000;
const isStoredToken = isRecord({ token: isText, expiresAt: isNumber });

/** What opens the drug-information service for whoever is signed in. */
export const vigilanceToken = {
  read: () => {
    const { value: stored } = tryCheck(isStoredToken, localStore.read(entry));
    return stored && stored.expiresAt >= Date.now() ? stored.token : undefined;
  },
  write: (token: string) => localStore.write(entry, { token, expiresAt: Date.now() + life }),
  remove: () => localStore.remove(entry),
};
