/*
 * Takes links that open the native app and leads the router to their path and query; scheme, host
 * and hash are dropped.
 */
import { useEffect, useEffectEvent } from "react";
import { useNavigate } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { getPlatform } from "@/core/getPlatform";

/** Inside the phone shell, links to our address open here. */
export function useDeepLinks() {
  const navigate = useNavigate();

  const openLink = useEffectEvent((url: string) => {
    const { pathname, search } = new URL(url);
    navigate(pathname + search);
  });

  useEffect(() => {
    if (getPlatform() === "web") return;
    const listen = async () => {
      // Loaded only past the platform check, so the web does without the plugin.
      const { App } = await import("@capacitor/app");
      await App.addListener("appUrlOpen", ({ url }) => {
        if (url) openLink(url);
      });
    };
    listen().catch(reportError);
  }, []);
}
