import type { ComponentType } from "react";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { LateCode } from "@/kit/late/LateCode";
import type { LateComponent } from "@/kit/late/lazyWithForceRefresh";
import { useLateCode } from "@/kit/late/useLateCode";

/**
 * A modal whose code comes later than the page that opens it: ahead of the first press, through `useModal`. The page
 * behind it stays as it is meanwhile.
 */
export function lazyModal<Props extends object>(load: () => Promise<ComponentType<Props>>): LateComponent<Props> {
  const code = new LateCode(load);

  function LateModal(props: Props) {
    const { value: Modal, error, retry } = useLateCode(code);
    if (error) return <RetryNotice onRetry={retry} />;
    return Modal ? <Modal {...props} /> : <Loader />;
  }
  return Object.assign(LateModal, { code });
}
