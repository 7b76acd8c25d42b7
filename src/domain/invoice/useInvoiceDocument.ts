import { useTenant } from "@/core/tenant/useTenant";
import { openPageWhenReady } from "@/kit/links/openPageWhenReady";

/** Gives the function that shows an invoice's PDF, which lies under a path of the tenant's storage, in a tab of its own. */
export function useInvoiceDocument() {
  const { storageBucket } = useTenant().activeTenantConfig;

  return (path: string) =>
    openPageWhenReady(async () => {
      const { findDocumentAddress } = await import("@/kit/links/findDocumentAddress");
      return findDocumentAddress(storageBucket, path);
    });
}
