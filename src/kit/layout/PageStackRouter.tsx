import "./startPhoneFramework";
import { IonReactRouter } from "@ionic/react-router";
import type { ReactElement, ReactNode } from "react";

/**
 * The part of the phone framework that keeps a stack of pages. Its router brings the browser's router along, but ours
 * stands above the session already and serves pages that do without the framework; so only what is inside is taken.
 */
export function PageStackRouter({ children }: { children: ReactNode }) {
  const { props } = IonReactRouter({ children }) as ReactElement<{ children: ReactElement }>;
  return props.children;
}
