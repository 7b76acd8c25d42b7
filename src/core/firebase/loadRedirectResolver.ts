import { browserPopupRedirectResolver, type PopupRedirectResolver } from "firebase/auth";
import { outsideAddresses } from "../outsideAddresses";

/**
 * What signing in at a provider needs: hand it to `signInWithPopup`, `signInWithRedirect` and their like as the last
 * argument. Nothing of the provider's is loaded before somebody asks for it.
 */
export async function loadRedirectResolver(): Promise<PopupRedirectResolver> {
  const script = outsideAddresses.providerFrameScript;
  if (script && !("gapi" in globalThis)) await import(/* @vite-ignore */ script);
  return browserPopupRedirectResolver;
}
