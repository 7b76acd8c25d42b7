import { defaultDataIdFromObject } from "@apollo/client";

type CacheableObject = Parameters<typeof defaultDataIdFromObject>[0] & { uid?: string; code?: string };

/** Under what the cache keeps an object, so that all documents that return it share one entry. */
export function identifyObject(object: Readonly<CacheableObject>): string | undefined {
  const { __typename: type, uid, id, code } = object as Record<string, string | undefined>;
  switch (type) {
    case "account":
    case "admin":
    case "patient":
      return uid && `${type}:${uid}`;
    case "patient_and_acquired_patient":
      return uid || id ? `${type}:${uid ?? id}` : undefined;
    case "shipment_rate":
    case "config_shipment_rate":
      return code && `${type}:${code}`;
    default:
      return defaultDataIdFromObject(object);
  }
}
