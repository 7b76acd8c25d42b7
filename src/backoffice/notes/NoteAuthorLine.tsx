/*
 * Writes who made a note and when, in the reader's language. A note without an author is labelled
 * as imported.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName } from "@/core/utilities/formatName";
import type { staff_noteFragment } from "./Notes.generated";

/**
 * Asks for just two fields, so a note can be passed without its text or id.
 */
export function NoteAuthorLine({ note }: { note: Pick<staff_noteFragment, "author" | "created_at"> }) {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  return (
    <>
      <strong>{note.author ? formatName(note.author) : t("notes.imported")}</strong>
      {" - "}
      {formatDate(note.created_at, language, "withTime")}
    </>
  );
}
