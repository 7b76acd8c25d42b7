import { useEffect, useEffectEvent, useRef } from "react";
import { useLocation } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";

/** Phone-style pages stay behind the next one, hidden, with all that they opened; that has to close. */
export function useEndWithPage(onClose?: () => unknown) {
  const { pathname } = useLocation();
  const language = useLanguage();
  const opened = useRef({ pathname, language });
  const close = useEffectEvent(() => onClose?.());

  useEffect(() => {
    const before = opened.current;
    opened.current = { pathname, language };
    // In another language the same page has another address.
    if (before.pathname !== pathname && before.language === language) close();
  }, [pathname, language]);
}
