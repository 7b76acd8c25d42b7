/*
 * Finds the name to show for a program, by language for consultations and as stored for
 * follow-ups.
 */
import type { Language } from "@/core/translation/language";

interface Program {
  label_en: string;
  label_fr: string;
}

/**
 * The language completes the field name, so "fr" reads label_fr. Without a program the name is
 * empty.
 */
export function getProgramName(program: Program | null, language: Language) {
  return program?.[`label_${language}`] ?? "";
}

/**
 * An empty name gets the fallback too, not only null.
 */
export function getFollowUpName({ program }: { program: string | null }) {
  return program || "Empego program";
}
