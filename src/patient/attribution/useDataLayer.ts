import { buildConfig } from "@/core/config/buildConfig";
import { getPlatform } from "@/core/getPlatform";
import { useAuth } from "@/core/session/useAuth";
import { useTenant } from "@/core/tenant/useTenant";
import { useTracking } from "@/core/tracking/useTracking";
import { useLanguage } from "@/core/translation/useLanguage";

interface DataLayerEvent {
  event: string;
  /** Added to what is known of the person who is signed in. */
  user?: Record<string, unknown>;
  [field: string]: unknown;
}

/** Returns the function that reports what a visitor did, with who and where it was. */
export function useDataLayer() {
  const { authState } = useAuth();
  const { activeTenant } = useTenant();
  const { trackEvent } = useTracking();
  const language = useLanguage();

  return ({ user, ...event }: DataLayerEvent) =>
    trackEvent({
      ...event,
      platform: getPlatform(),
      version: buildConfig.application.version,
      tenant: activeTenant,
      user: {
        uid: authState.status === "in" ? authState.user.uid : undefined,
        preferred_language: language,
        ...user,
      },
    });
}
