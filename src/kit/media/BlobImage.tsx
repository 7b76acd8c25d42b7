/*
 * Shows a Blob through an object URL, which holds the blob in memory until it is revoked: on a new
 * blob or on unmount.
 */
import { type ComponentProps, useEffect, useState } from "react";

interface BlobImageProps extends Omit<ComponentProps<"img">, "src"> {
  blob: Blob;
}

/** A picture that is held in memory. */
export function BlobImage({ blob, alt, ...attributes }: BlobImageProps) {
  const [url, setUrl] = useState<string>();

  useEffect(() => {
    const created = URL.createObjectURL(blob);
    setUrl(created);
    return () => URL.revokeObjectURL(created);
  }, [blob]);

  return url && <img src={url} alt={alt} {...attributes} />;
}
