/*
 * Shows a medication's photo in a square of fixed size, or a pictogram when there is no DIN or no
 * photo. The square is drawn at once and watched; the photo component is mounted, and so starts
 * fetching, only after the square has come into view. Its key is the DIN, so another medication
 * starts afresh from the loader and never shows the previous photo.
 */
import { type ComponentProps, memo, useEffect, useEffectEvent, useRef, useState } from "react";
import { Loader } from "@/kit/feedback/Loader";
import { BlobImage } from "@/kit/media/BlobImage";
import { useComesIntoView } from "@/kit/media/useComesIntoView";
import { DosageFormPicture } from "./DosageFormPicture";
import styles from "./DrugImage.module.css";
import { useVigilance } from "./useVigilance";

interface DrugImageProps extends Omit<ComponentProps<typeof BlobImage>, "blob" | "form"> {
  din?: string;
  /** Pixels of the square. */
  size?: number;
  /** The code of the dosage form, whose pictogram stands in for a photo. */
  form?: string;
}

/** What a medication looks like. */
export const DrugImage = memo(function DrugImage({ din, size = 40, ...attributes }: DrugImageProps) {
  const frame = useRef<HTMLDivElement>(null);
  const hasComeIntoView = useComesIntoView(frame);

  return (
    <div ref={frame} className={styles.frame} style={{ width: size, height: size }}>
      {din ? (
        hasComeIntoView && <DrugPhoto key={din} din={din} size={size} {...attributes} />
      ) : (
        <DosageFormPicture form={attributes.form} width={size} height={size} />
      )}
    </div>
  );
});

const largestUnitPhoto = 80;

/** The service tells that it has no photo by a picture of exactly this many bytes. */
const sizeOfNoPhoto = 8728;

function DrugPhoto({ din, size, form, alt = "", ...attributes }: DrugImageProps & { din: string; size: number }) {
  const [photo, setPhoto] = useState<Blob | "loading" | "none" | "failed">("loading");
  const { getImageByDin, getImageByDinSimple } = useVigilance();
  // Up to and including 80 pixels the simple image is requested; from 81 on it is the other one.
  const isLarge = size > largestUnitPhoto;

  // As an effect event it sees the latest functions without being a dependency, so new function
  // identities don't trigger another fetch.
  const fetchPhoto = useEffectEvent(() => (isLarge ? getImageByDin(din) : getImageByDinSimple(din)));
  useEffect(() => {
    // Cleared on cleanup, so a late answer for an earlier DIN or size can't overwrite the current
    // one.
    let isCurrent = true;
    const load = async () => {
      const answer = await fetchPhoto();
      if (isCurrent) setPhoto(answer.size === sizeOfNoPhoto ? "none" : answer);
    };
    load().catch((error) => {
      console.error(`Couldn't retrieve Vigilance image for ${din}:`, error);
      if (isCurrent) setPhoto("failed");
    });
    return () => {
      isCurrent = false;
    };
  }, [din, isLarge]);

  // Padding and loader fill the square: at 40 pixels, 6 + 28 + 6. The loader stops growing at 50.
  if (photo === "loading") return <Loader padding={0.15 * size} size={Math.min(0.7 * size, 50)} />;
  if (photo === "none") return <DosageFormPicture form={form} width={size} height={size} />;
  // A failure leaves the square empty, as the pictogram would say that no photo exists.
  if (photo === "failed") return null;
  return <BlobImage blob={photo} alt={alt} {...attributes} />;
}
