/*
 * Picks the program whose consultation the home page should offer. Enrolments are narrowed to the
 * programs that have one, then those already completed are passed over.
 */
import { config_program_enum } from "@/schema/generated/enumerations";
import type { HomePageQuery } from "./HomePage.generated";

type Account = NonNullable<HomePageQuery["account_by_pk"]>;
export type HomeProgramEnrollment = Account["program_enrollments"][number];

const { BirthControl, UrinaryTractInfection, Eczema, MinorAcne, ColdSores, Vaginitis } = config_program_enum;

/**
 * The const assertion keeps the exact members, from which the type below is derived. A program
 * added here also needs a title among the banner's translations.
 */
const consultationPrograms = [BirthControl, UrinaryTractInfection, Eczema, MinorAcne, ColdSores, Vaginitis] as const;
export type ConsultationProgram = (typeof consultationPrograms)[number];

/** The latest enrolment in a program that begins with a consultation which the patient hasn't had yet. */
export function findOpenProgram({
  program_enrollments,
  completed_form_consultations,
}: Pick<Account, "program_enrollments" | "completed_form_consultations">) {
  const completedPrograms = completed_form_consultations.map(
    (consultation) => consultation.consultation_program?.program,
  );
  // Nothing is sorted here: the first match is the latest only if the list comes latest first.
  // With eczema before birth control and eczema completed, the result is birth control; with both
  // completed, undefined.
  return program_enrollments.filter(isForConsultation).find(({ program }) => !completedPrograms.includes(program));
}

function isForConsultation(
  enrollment: HomeProgramEnrollment,
): enrollment is HomeProgramEnrollment & { program: ConsultationProgram } {
  return consultationPrograms.some((program) => program === enrollment.program);
}
