/*
 * Builds cache keys such as "account:u1" from the type name and the field that identifies that
 * type; other types get the library's usual key. Where the field is missing, as when a query
 * doesn't select it, there is no key, and the cache keeps the object inside its parent.
 */
import { defaultDataIdFromObject } from "@apollo/client";

type CacheableObject = Parameters<typeof defaultDataIdFromObject>[0] & {
  uid?: string;
  code?: string;
  account_uid?: string;
  form_consultation_id?: string;
};

/** Under what the cache keeps an object, so that all documents that return it share one entry. */
export function identifyObject(object: Readonly<CacheableObject>): string | undefined {
  const {
    __typename: type,
    uid,
    id,
    code,
    account_uid,
    form_consultation_id,
  } = object as Record<string, string | undefined>;
  switch (type) {
    case "account":
    case "admin":
    case "patient":
      return uid && `${type}:${uid}`;
    case "patient_and_acquired_patient":
      // `uid` goes before `id`: with "u1" and "7" the key ends in "u1", without a `uid` in "7".
      return uid || id ? `${type}:${uid ?? id}` : undefined;
    case "attribution":
    case "leomed_account":
      return account_uid && `${type}:${account_uid}`;
    case "patient_care":
      return form_consultation_id && `${type}:${form_consultation_id}`;
    case "shipment_rate":
    case "config_shipment_rate":
      return code && `${type}:${code}`;
    default:
      return defaultDataIdFromObject(object);
  }
}
