import type { ComponentType } from "react";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { LateCode } from "./LateCode";
import type { LateComponent } from "./lazyWithForceRefresh";
import { useLateCode } from "./useLateCode";

/** Something that nobody asked for, like a notice: shows nothing until its code is there, and fails in silence. */
export function lazyExtra<Props extends object>(load: () => Promise<ComponentType<Props>>): LateComponent<Props> {
  const code = new LateCode(load);

  function LateExtra(props: Props) {
    const { value: Extra } = useLateCode(code);
    return (
      Extra && (
        <ErrorBoundary fallback={null}>
          <Extra {...props} />
        </ErrorBoundary>
      )
    );
  }
  return Object.assign(LateExtra, { code });
}
