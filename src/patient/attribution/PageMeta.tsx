import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router-dom";
import { buildConfig } from "@/core/config/buildConfig";
import { getPlatform } from "@/core/getPlatform";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useTenant } from "@/core/tenant/useTenant";
import { useTracking } from "@/core/tracking/useTracking";
import { useLanguage } from "@/core/translation/useLanguage";
import { captureReferralSource } from "./captureReferralSource";
import { hasSecretInAddress } from "./hasSecretInAddress";

interface PageMetaProps {
  title?: string;
  description?: string;
  image?: string;
}

/** What search engines and shared links show of the page, and the report of its visit. Screens set the window's title. */
export function PageMeta({ title, description, image }: PageMetaProps) {
  const location = useLocation();
  const language = useLanguage();
  const { getRouteByPath } = useLocalizedRoutes();
  const { activeTenant } = useTenant();
  const { trackEvent } = useTracking();
  const route = getRouteByPath(location.pathname);
  const platform = getPlatform();

  useEffect(() => {
    document.documentElement.lang = language;
  }, [language]);

  const captureSource = useEffectEvent(() => captureReferralSource(location));
  // Once for each visit: the page is found a second time when its address sets the language.
  useEffect(() => captureSource(), [location.key]);

  const reportVisit = useEffectEvent(() => {
    // What the tag manager hears of makes it report the whole address.
    if (!route || hasSecretInAddress(location)) return;
    // By then the page has its title; whoever leaves earlier has not visited it.
    return setTimeout(() => {
      trackEvent({
        event: "pageview",
        path: route.path,
        page: route.name,
        title: document.title,
        version: buildConfig.application.version,
        platform,
        tenant: activeTenant,
      });
    }, 1000);
  });
  useEffect(() => {
    const timer = reportVisit();
    return () => clearTimeout(timer);
  }, [location.key, route?.name, activeTenant, platform]);

  if (!route) return null;
  const address = (path: string) => buildConfig.application.canonicalUrl + path;
  return (
    <>
      {description && <meta name="description" content={description} />}
      {image && <meta name="image" content={image} />}
      <link rel="canonical" href={address(route.path)} />
      <link rel="alternate" hrefLang="en" href={address(route.paths.en)} />
      <link rel="alternate" hrefLang="fr" href={address(route.paths.fr)} />
      <meta property="og:url" content={address(route.path)} />
      {title && <meta property="og:title" content={title} />}
      {description && <meta property="og:description" content={description} />}
      {image && <meta property="og:image" content={image} />}
      <meta name="twitter:card" content="summary_large_image" />
      {title && <meta name="twitter:title" content={title} />}
      {description && <meta name="twitter:description" content={description} />}
      {image && <meta name="twitter:image" content={image} />}
    </>
  );
}
