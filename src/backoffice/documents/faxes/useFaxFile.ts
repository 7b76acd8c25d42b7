import { useTenant } from "@/core/tenant/useTenant";
import { useAnswer } from "@/kit/data/useAnswer";

const addresses = new Map<string, Promise<string>>();

/** Where the pages of a fax can be read: looked up once, however often the fax is opened. */
export function useFaxFile(filename: string | null) {
  const { storageBucket } = useTenant().activeTenantConfig;
  const place = filename ? `${storageBucket}/${filename}` : undefined;
  const { answer, hasFailed, retry } = useAnswer(place, async (key) => {
    const address = addresses.get(key) ?? findAddress(storageBucket, filename!);
    addresses.set(key, address);
    try {
      return await address;
    } catch (error) {
      addresses.delete(key);
      throw error;
    }
  });
  return { fileUrl: answer, hasFailed, retry };
}

async function findAddress(bucket: string, filename: string) {
  const { findDocumentAddress } = await import("@/kit/links/findDocumentAddress");
  return findDocumentAddress(bucket, filename);
}
