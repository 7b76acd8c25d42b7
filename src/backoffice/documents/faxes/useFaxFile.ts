import { useEffect, useReducer, useState } from "react";
import { useTenant } from "@/core/tenant/useTenant";

const addresses = new Map<string, Promise<string>>();

/** Where the pages of a fax can be read: looked up once, however often the fax is opened. */
export function useFaxFile(filename: string | null) {
  const { storageBucket } = useTenant().activeTenantConfig;
  const place = filename && `${storageBucket}/${filename}`;
  const [attempt, retry] = useReducer((count: number) => count + 1, 0);
  const [answer, setAnswer] = useState<{ place: string; fileUrl?: string; error?: unknown }>();

  useEffect(() => {
    if (!filename || !place) return;
    let isCurrent = true;
    const tell = (found: { fileUrl?: string; error?: unknown }) => isCurrent && setAnswer({ place, ...found });

    const address = addresses.get(place) ?? findAddress(storageBucket, filename);
    addresses.set(place, address);
    address.then(
      (fileUrl) => tell({ fileUrl }),
      (error) => {
        addresses.delete(place);
        tell({ error });
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [storageBucket, filename, place, attempt]);

  const { fileUrl, error } = answer?.place === place ? answer : {};
  return { fileUrl, error, retry };
}

async function findAddress(bucket: string, filename: string) {
  const { findDocumentAddress } = await import("@/kit/links/findDocumentAddress");
  return findDocumentAddress(bucket, filename);
}
