import { type ComponentProps, useEffect, useState } from "react";
import { reportMessage } from "@/core/errorReporting/reportMessage";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Loader.module.css";
import { Spinner } from "./Spinner";

interface LoaderProps extends ComponentProps<"div"> {
  /** Milliseconds before the spinner shows, so that a short load doesn't flash. */
  delay?: number;
  /** In pixels. */
  size?: number;
  padding?: number;
}

const longLoad = 30_000;

/** When the last spinner went; endless while one turns. */
let lastSpinnerEnd = Number.NEGATIVE_INFINITY;
const pauseBetweenWaits = 300;

/** Waits that follow each other show one spinner, no flicker. The first one is that of the bare page. */
function isSpinnerOnScreen() {
  const firstSpinner = document.getElementById("first-spinner");
  return (
    performance.now() - lastSpinnerEnd < pauseBetweenWaits ||
    Boolean(firstSpinner?.checkVisibility?.({ opacityProperty: true }))
  );
}

export function Loader({ delay = 500, size = 50, padding = 100, className, style, ...attributes }: LoaderProps) {
  const [isSpinnerShown, setIsSpinnerShown] = useState(isSpinnerOnScreen);

  useEffect(() => {
    const timer = setTimeout(() => setIsSpinnerShown(true), delay);
    return () => clearTimeout(timer);
  }, [delay]);

  useEffect(() => {
    if (!isSpinnerShown) return;
    lastSpinnerEnd = Number.POSITIVE_INFINITY;
    return () => {
      lastSpinnerEnd = performance.now();
    };
  }, [isSpinnerShown]);

  useEffect(() => {
    const timer = setTimeout(() => reportMessage("<Loader /> was loading for more than 30 seconds"), longLoad);
    return () => clearTimeout(timer);
  }, []);

  return (
    <div
      className={joinClasses(styles.loader, className)}
      style={{ paddingTop: padding, paddingBottom: padding, ...style }}
      aria-busy
      {...attributes}
    >
      {isSpinnerShown ? <Spinner size={size} /> : <div style={{ height: size }} />}
    </div>
  );
}
