import { getDownloadURL, ref, type StorageReference } from "firebase/storage";
import { type ComponentProps, type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { Spinner } from "@/kit/feedback/Spinner";
import { joinClasses } from "@/kit/theme/joinClasses";
import { PictureWindow } from "./PictureWindow";
import styles from "./StorageImage.module.css";

interface StorageImageProps extends ComponentProps<"div"> {
  /** Where the path begins: the root of the tenant's storage. */
  storageRef: StorageReference;
  imagePath: string;
  /** Opens the whole picture when pressed. */
  clickable?: boolean;
  /** Stands over the opened picture. */
  caption?: ReactNode;
  /** Shows the whole picture in place of covering the box. */
  contain?: boolean;
}

/** A picture that is kept in the tenant's storage. It fills its container. */
export function StorageImage({
  storageRef,
  imagePath,
  clickable,
  caption,
  contain,
  className,
  style,
  ...attributes
}: StorageImageProps) {
  const url = useDownloadUrl(storageRef, imagePath);
  const [isOpen, setIsOpen] = useState(false);
  const { t } = useTranslation("common");
  const look = {
    className: joinClasses(styles.image, contain && styles.contain, className),
    style: { ...style, backgroundImage: url && `url("${url}")` },
  };
  const content = !url && <Spinner size={30} />;

  if (!clickable) {
    return (
      <div {...attributes} {...look}>
        {content}
      </div>
    );
  }

  return (
    <>
      <button type="button" disabled={!url} aria-label={t("enlargePicture")} onClick={() => setIsOpen(true)} {...look}>
        {content}
      </button>
      {isOpen && <PictureWindow url={url} caption={caption} onClose={() => setIsOpen(false)} />}
    </>
  );
}

/** The address of a stored file; nothing while it is looked up, or when it cannot be had. */
function useDownloadUrl(storageRef: StorageReference, path: string) {
  const { fullPath } = ref(storageRef, path);
  const [found, setFound] = useState<{ fullPath: string; url: string }>();

  const fetchUrl = useEffectEvent(() => getDownloadURL(ref(storageRef, path)));
  useEffect(() => {
    let isCurrent = true;
    const lookUp = async () => {
      const url = await fetchUrl();
      if (isCurrent) setFound({ fullPath, url });
    };
    lookUp().catch(() => undefined);
    return () => {
      isCurrent = false;
    };
  }, [storageRef.bucket, fullPath]);

  return found?.fullPath === fullPath ? found.url : undefined;
}
