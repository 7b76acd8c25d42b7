/*
 * Shares through a React context whether a patient's name, birthday or telephone number is
 * missing, together with a function that opens the form for it. The provider derives both from the
 * patient at each render, and the hook hands them to the components below. Without a patient the
 * context holds null, and the hook then fails just as it does outside the provider.
 */
import { createContext, type ReactNode, useContext } from "react";
import { useNavigate } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { fail } from "@/core/utilities/fail";
import type { MyProfilePatient } from "./useMyProfileQuery";

interface PersonalInformationCompletion {
  /** An empty text counts as given. */
  isMissingPersonalInformation: boolean;
  /** Opens the form that completes it. */
  completePersonalInformation: () => void;
}

const PersonalInformationCompletionContext = createContext<PersonalInformationCompletion | null>(null);

interface PersonalInformationCompletionProviderProps {
  /** Undefined until it is known; nobody asks before. */
  patient?: MyProfilePatient;
  children?: ReactNode;
}

export function PersonalInformationCompletionProvider({
  patient,
  children,
}: PersonalInformationCompletionProviderProps) {
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();

  // One null among the four is enough: a record with only `phone_number` null is incomplete.
  const describe = ({ first_name, last_name, birthday, phone_number, uid }: MyProfilePatient) => ({
    isMissingPersonalInformation: [first_name, last_name, birthday, phone_number].includes(null),
    // The uid comes from the record, so the form belongs to the patient given here.
    completePersonalInformation: () => navigate(fillPath(getRouteByName("profile-personal-information").path, { uid })),
  });
  const value = patient ? describe(patient) : null;
  return <PersonalInformationCompletionContext value={value}>{children}</PersonalInformationCompletionContext>;
}

export function usePersonalInformationCompletion() {
  return useContext(PersonalInformationCompletionContext) ?? fail("Could not use PersonalInformationCompletionContext");
}
