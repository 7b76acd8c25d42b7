import { IonApp } from "@ionic/react";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { Loader } from "@/kit/feedback/Loader";
import { PageContextProvider } from "@/kit/layout/PageContext";
import { PatientRoutes } from "./PatientRoutes";
import { PatientToasts } from "./PatientToasts";
import { PersonalInformationCompletionProvider } from "./profile/PersonalInformationCompletionProvider";
import { ProgramEnrollmentsProvider } from "./profile/ProgramEnrollmentsProvider";
import { useMyProfileQuery } from "./profile/useMyProfileQuery";

/** The frame of every page of a patient who is signed in. */
export function PatientAppShell() {
  const { uid } = useAuthenticatedFirebaseAuth().authState.user;
  const { data, error } = useMyProfileQuery({ variables: { uid } });

  if (!data && error) throw error;
  if (!data) return <Loader />;

  const patient = data.patient_by_pk;
  return (
    <PersonalInformationCompletionProvider patient={patient}>
      <ProgramEnrollmentsProvider programEnrollments={data.account_by_pk?.program_enrollments ?? []}>
        <PageContextProvider>
          <IonApp>
            <PatientToasts />
            <PatientRoutes />
          </IonApp>
        </PageContextProvider>
      </ProgramEnrollmentsProvider>
    </PersonalInformationCompletionProvider>
  );
}
