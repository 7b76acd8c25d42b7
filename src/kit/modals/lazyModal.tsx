import { type ComponentType, Suspense } from "react";
import { lazyWithForceRefresh } from "@/core/lazyWithForceRefresh";
import { Loader } from "@/kit/feedback/Loader";

/** A modal whose code loads when it first opens. The page behind it stays as it is meanwhile. */
export function lazyModal<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Content = lazyWithForceRefresh(load);
  return function LazyModal(props: Props) {
    return (
      <Suspense fallback={<Loader />}>
        <Content {...props} />
      </Suspense>
    );
  };
}
