import { isValid, parseISO } from "date-fns";
import { z } from "zod";

const HealthCardPredictedLabel = { Valid: 0, Rotation: 1, Invalid: 2 } as const;

const text = z.string().nullish();

const healthCardExtractionSchema = z.object({
  predictedLabel: z.number(),
  firstname: text,
  lastname: text,
  birthday: text,
  natal_sex: text,
  healthcard_number: text,
  expiration_date: text.refine((date) => !date || isValid(parseISO(date))),
});

/** What the pharmacy read on the photo of a public card. */
export type HealthCardExtraction = z.infer<typeof healthCardExtractionSchema>;

export function readHealthCard(answer: unknown): HealthCardExtraction {
  return healthCardExtractionSchema.parse(answer);
}

/** The error of a photo that nobody could work with. */
export function findPhotoError(extraction: HealthCardExtraction | null | undefined) {
  if (extraction?.predictedLabel === HealthCardPredictedLabel.Invalid) return "invalid";
  if (extraction?.predictedLabel === HealthCardPredictedLabel.Rotation) return "rotation";
  return undefined;
}
