/*
 * Puts the patient's toasts before the public page and, if a feature flag is on, a version label
 * after it; the page itself sits in the `#public` element.
 */
import type { ReactNode } from "react";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { VersionLabel } from "@/kit/layout/VersionLabel";
import { PatientToasts } from "../PatientToasts";
import styles from "./PublicAppFrame.module.css";

/** Stands around the pages outside the patient's shell. */
export function PublicAppFrame({ children }: { children?: ReactNode }) {
  const showVersionNumber = useFeatureFlag("showVersionNumber");

  return (
    <>
      <PatientToasts />
      <div id="public" className={styles.frame}>
        {children}
      </div>
      {showVersionNumber && <VersionLabel />}
    </>
  );
}
