import { useQuery } from "@apollo/client/react";
import { MyProfileDocument, type MyProfileQuery, type MyProfileQueryVariables } from "./MyProfile.generated";

/** The patient record that `MyProfile` gives. */
export type MyProfilePatient = NonNullable<MyProfileQuery["patient_by_pk"]>;

/** The profile and the program enrolments of a patient, in practice of the one who is signed in. */
export function useMyProfileQuery(options: useQuery.Options<MyProfileQuery, MyProfileQueryVariables>) {
  return useQuery(MyProfileDocument, options);
}
