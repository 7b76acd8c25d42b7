/*
 * Turns a list of program enrolments into two yes-or-no answers and shares them through a React
 * context. Components below the provider read them with the hook, which fails where there is no
 * provider.
 */
import { createContext, type ReactNode, useContext } from "react";
import { fail } from "@/core/utilities/fail";
import type { config_program_enum } from "@/schema/generated/enumerations";

interface ProgramEnrollments {
  hasExpediboxProgramEnrollment: boolean;
  isB2b: boolean;
}

const ProgramEnrollmentsContext = createContext<ProgramEnrollments | null>(null);

interface ProgramEnrollmentsProviderProps {
  programEnrollments: readonly { program?: config_program_enum | null }[];
  children?: ReactNode;
}

export function ProgramEnrollmentsProvider({ programEnrollments, children }: ProgramEnrollmentsProviderProps) {
  // An empty list, or an enrolment whose program is null or absent, gives false. Being enrolled
  // twice changes nothing.
  const isEnrolledIn = (program: config_program_enum) =>
    programEnrollments.some((enrollment) => enrollment.program === program);
  const value = {
    hasExpediboxProgramEnrollment: isEnrolledIn("EXPEDIBOX"),
    isB2b: isEnrolledIn("B2B"),
  };
  return <ProgramEnrollmentsContext value={value}>{children}</ProgramEnrollmentsContext>;
}

export function useProgramEnrollments() {
  return useContext(ProgramEnrollmentsContext) ?? fail("Could not use ProgramEnrollmentsContext");
}
