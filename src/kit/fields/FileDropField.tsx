/*
 * Lets somebody drop or pick one picture or PDF, and keeps it as a form value until something else
 * stores it. A file that the drop zone accepts is first read for a preview; only when that works
 * does it go to `onUpload` and into the form. Otherwise a refusal is kept in local state and shown
 * in place of the form's own error. The form's value may also be a file that is already stored,
 * known by its url, and `ChosenFile` shows either kind. The clear button sets the value to null.
 */
import { ref } from "firebase/storage";
import { type ReactNode, useEffect, useId, useState } from "react";
import { useDropzone } from "react-dropzone";
import { type FieldValues, useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { type DroppedFile, type FileFieldValue, isDroppedFile } from "@/kit/data/FileFieldValue";
import { Spinner } from "@/kit/feedback/Spinner";
import { CameraIcon, CloseIcon, DocumentIcon } from "@/kit/icons/pictures";
import { StorageImage } from "@/kit/media/StorageImage";
import styles from "./FileDropField.module.css";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { LabelledField } from "./LabelledField";
import { readPreview } from "./readPreview";

interface FileDropFieldProps<Values extends FieldValues> extends FormFieldProps<Values> {
  type: "image" | "pdf";
  placeholder?: ReactNode;
  isProcessing?: boolean;
  processingMessage?: ReactNode;
  /** Receives a file as soon as it is dropped; the form's value follows without waiting for it. */
  onUpload?: (file: DroppedFile) => void;
}

/** A drop zone for one file. It uploads nothing: that is `uploadFiles`. Stands inside the form's provider. */
export function FileDropField<Values extends FieldValues>({
  name,
  label,
  placeholder,
  rules,
  errors,
  type,
  isProcessing,
  processingMessage,
  onUpload,
  className,
}: FileDropFieldProps<Values>) {
  const { t } = useTranslation("common");
  const { field } = useController({ name, rules });
  // Names the input when the field has no label. Two spans carry this id, the invitation and the
  // "modify" text, but `hasFile` lets only one of them stand at a time, so the id stays unique.
  const invitationId = useId();
  const [refusal, setRefusal] = useState<"onePdfOnly" | "onePictureOnly" | "pictureNotReadable">();
  const value: FileFieldValue = field.value;
  const Icon = type === "pdf" ? DocumentIcon : CameraIcon;
  // A dropped file counts by its preview and a stored one by its url, so a value whose url is
  // empty still shows the invitation.
  const hasFile = Boolean(value && (isDroppedFile(value) ? value.preview : value.url));

  // Picks the message by the number of refused files. For pictures, three files dropped at once
  // give "onePictureOnly", while a single one of a wrong type gives "pictureNotReadable". A PDF
  // field has one message for both cases.
  const refuse = (count: number) =>
    setRefusal(type === "pdf" ? "onePdfOnly" : count > 1 ? "onePictureOnly" : "pictureNotReadable");

  // The keyboard uses the file input itself, which is only hidden from the eye.
  const { getRootProps, getInputProps, inputRef } = useDropzone({
    accept: type === "pdf" ? { "application/pdf": [] } : pictures,
    multiple: false,
    noKeyboard: true,
    // The drop zone calls this before `onDropAccepted`, so an old refusal is gone before the new
    // file is read, and a refusal set there stays. With `multiple` off, several files dropped
    // together are all refused.
    onDrop: (_, refused) => (refused.length > 0 ? refuse(refused.length) : setRefusal(undefined)),
    onDropAccepted: async ([file]) => {
      // A failed reading and an empty preview end alike: the file is refused and the form keeps
      // the value it had.
      const preview = await readPreview(file!, type).catch(() => undefined);
      if (!preview) return refuse(1);
      // The marks are put on the File itself, not on a copy: spreading it into a new object would
      // lose its content, name and type, which are no own properties of it.
      const dropped: DroppedFile = Object.assign(file!, { typename: "dropped-file" as const, preview });
      onUpload?.(dropped);
      field.onChange(dropped);
    },
  });

  // Under a high field the answer may be out of sight.
  useEffect(() => {
    if (refusal) inputRef.current?.scrollIntoView({ block: "center" });
  }, [refusal, inputRef]);

  // A missing file may be out of sight: the form leads there as to any other field.
  const { ref } = field;
  // The drop zone puts its own ref on the input, so the form gets the element here, after
  // rendering, instead of through a `ref` attribute.
  useEffect(() => ref(inputRef.current), [ref, inputRef]);

  return (
    <LabelledField
      id={name}
      label={label}
      error={refusal ? { message: t(refusal) } : findFieldError(errors, name)}
      className={className}
    >
      {(names) => (
        <div className={styles.frame}>
          <div {...getRootProps()} className={styles.zone}>
            <input
              {...getInputProps({ id: name, tabIndex: 0 })}
              {...names}
              // Phones keep photos in forms of their own, and make a JPEG for who asks for one.
              accept={type === "pdf" ? "application/pdf" : "image/jpeg,image/png"}
              aria-labelledby={names["aria-labelledby"] ?? invitationId}
            />
            <div className={styles.picture}>
              {hasFile ? (
                <ChosenFile value={value} />
              ) : (
                <div className={styles.invitation}>
                  <Icon width={28} height={28} />
                  <span id={invitationId}>{placeholder}</span>
                </div>
              )}
            </div>
            {hasFile && (
              <div className={styles.footer}>
                <Icon />
                <span id={invitationId}>{t("modify")}</span>
              </div>
            )}
            {isProcessing && (
              <div className={styles.processing} role="status">
                <Spinner size={20} />
                {processingMessage}
              </div>
            )}
          </div>
          {hasFile && (
            <button type="button" title="clear" className={styles.clear} onClick={() => field.onChange(null)}>
              <CloseIcon width={12} height={12} />
            </button>
          )}
        </div>
      )}
    </LabelledField>
  );
}

/** What every browser draws. */
const pictures = { "image/jpeg": [], "image/png": [], "image/webp": [], "image/gif": [] };

/**
 * Shows a PDF by its name and a picture as an image. A dropped file tells its kind by its MIME
 * type, a stored one only by the ending of its url.
 */
function ChosenFile({ value }: { value: FileFieldValue }) {
  const { activeTenantStorage } = useTenantStorage();
  if (!value) return null;
  if (!isDroppedFile(value)) {
    // The part after the last slash: "forms/2/Plan.PDF" gives "Plan.PDF", which counts as a PDF
    // because the ending is compared in lower case.
    const fileName = value.url.split("/").at(-1)!;
    if (fileName.toLowerCase().endsWith(".pdf")) return <span className={styles.fileName}>{fileName}</span>;
    return <StorageImage storageRef={ref(activeTenantStorage)} imagePath={value.url} />;
  }
  if (value.type === "application/pdf") return <span className={styles.fileName}>{value.name}</span>;
  return <img src={value.preview} alt={value.name} className={styles.preview} />;
}
