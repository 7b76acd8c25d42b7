import { useEffect, useState } from "react";
import { useLocation } from "react-router-dom";
import { getPlatform } from "@/core/getPlatform";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { FatalErrorNotice } from "@/kit/feedback/FatalErrorNotice";
import { Loader } from "@/kit/feedback/Loader";
import styles from "./WaitingCover.module.css";

const patience = 20_000;

/** Hides the window while it is decided where somebody goes; offers to reload when that takes far too long. */
export function WaitingCover() {
  const { getRouteByPath } = useLocalizedRoutes();
  const { pathname } = useLocation();
  const [isLate, setIsLate] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), patience);
    return () => clearTimeout(timer);
  }, []);

  // The phone shell's own launch screen still stands before these pages.
  const isCovered = isLate || getPlatform() === "web" || getRouteByPath(pathname)?.enableShell === false;
  return isCovered ? (
    <div className={styles.cover}>{isLate ? <FatalErrorNotice /> : <Loader delay={100} />}</div>
  ) : null;
}
