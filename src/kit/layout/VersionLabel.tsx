/*
 * Shows the application's version from the build configuration in a tag, after a "v".
 */
import { buildConfig } from "@/core/config/buildConfig";
import { Tag } from "@/kit/feedback/Tag";
import styles from "./VersionLabel.module.css";

export function VersionLabel() {
  return (
    <Tag type="default" className={styles.label}>
      v{buildConfig.application.version}
    </Tag>
  );
}
