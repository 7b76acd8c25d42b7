import { ref } from "firebase/storage";
import type { ReactNode } from "react";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ImagePair.module.css";
import { StorageImage } from "./StorageImage";

interface ImagePairProps {
  /** Storage paths. */
  leftImage?: string | null;
  rightImage?: string | null;
  isSingleImageCompact?: boolean;
  /** Stands over a picture that was opened: what it is to be compared with. */
  caption?: ReactNode;
}

/** The front and the back of a photographed card. */
export function ImagePair({ leftImage, rightImage, isSingleImageCompact, caption }: ImagePairProps) {
  const { activeTenantStorage } = useTenantStorage();
  if (!leftImage) return null;

  const size = !rightImage && (isSingleImageCompact ? styles.compact : styles.single);

  return (
    <div className={styles.pair}>
      {[leftImage, rightImage].map(
        (path) =>
          path && (
            <div key={path} className={joinClasses(styles.box, size)}>
              <StorageImage storageRef={ref(activeTenantStorage)} imagePath={path} clickable caption={caption} />
            </div>
          ),
      )}
    </div>
  );
}
