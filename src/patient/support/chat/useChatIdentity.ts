/*
 * Ties the help-desk chat to the signed-in patient and cuts that tie on sign-out or for staff. For
 * a patient, the effect claims the chat through `visitor`, publishes the settings with a callback
 * for the token, then identifies the person. `visitor` belongs to the module, so the sign-out
 * listener keeps working after the component is gone. The chat's script is held back until
 * `isSettled`, which a later effect sets.
 */
import { onAuthStateChanged } from "firebase/auth";
import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAuth } from "@/core/session/useAuth";
import { useTenant } from "@/core/tenant/useTenant";
import { formatName } from "@/core/utilities/formatName";
import { useMyProfileQuery } from "../../profile/useMyProfileQuery";
import { chatWidget } from "./chatWidget";

/** Whose chat stands in the page, which may outlast the component, and even the session. */
let visitor: string | undefined;

/** Tells the chat who the patient is. For staff, also while they act as a patient, it knows nobody. */
export function useChatIdentity() {
  const { authState, isAdmin, isParentSession } = useAuth();
  const { uid = "", token } = authState.status === "in" ? { ...authState, uid: authState.user.uid } : {};
  const { functionsApiClient } = useFunctionsApi();
  const { zendeskOrganisationId } = useTenant().activeTenantConfig;
  const { data } = useMyProfileQuery({ variables: { uid }, skip: !uid });
  const patient = data?.patient_by_pk;
  const [isSettled, setIsSettled] = useState(false);

  useEffect(() => {
    if (isAdmin || isParentSession) return endChat();
    if (!token || !patient) return;
    const fetchVisitorToken = async () => {
      const auth = getFirebaseAuth();
      const user = auth.currentUser;
      await user?.getIdToken(true);
      const { data: visitorToken } = await functionsApiClient.post<string>("/patientHttp/getZendeskToken");
      // The account can change during the two awaits above. The token might then belong to the
      // wrong person, so it is dropped, the error is reported and the chat receives nothing.
      if (auth.currentUser !== user) throw new Error("Somebody else has signed in meanwhile");
      return visitorToken;
    };
    // Has to come before the settings: when it replaces another visitor it calls `endChat`, which
    // would delete settings written earlier.
    beginChatOf(uid);
    window.zESettings = describeSettings((giveToken) => fetchVisitorToken().then(giveToken, reportError));
    chatWidget.run("identify", { name: formatName(patient), email: patient.email });
  }, [uid, token, isAdmin, isParentSession, patient, zendeskOrganisationId, functionsApiClient]);

  // After the settings above.
  useEffect(() => {
    if (data) setIsSettled(true);
  }, [data]);

  return { isSettled };
}

/** It lasts as long as the person is signed in, in whichever tab they sign out. */
function beginChatOf(uid: string) {
  // The effect runs again when the profile or the token changes; for the same visitor this return
  // avoids a second listener.
  if (visitor === uid) return;
  if (visitor) endChat();
  visitor = uid;
  const stop = onAuthStateChanged(getFirebaseAuth(), (user) => {
    if (user?.uid === uid) return;
    stop();
    // If ann signs out and bob's chat has already begun, `visitor` is bob when ann's listener
    // fires, and his chat must stay.
    if (visitor === uid) endChat();
  });
}

function endChat() {
  // Commands do nothing before the script is there, so in that case it is the removal of the
  // settings that keeps the former patient out of the chat.
  visitor = undefined;
  delete window.zESettings;
  for (const command of ["reset", "logout", "close", "hide"]) chatWidget.run(command);
}

function describeSettings(jwtFn: (giveToken: (token: string) => void) => void) {
  return {
    webWidget: {
      color: { theme: "#186aff", launcherText: "#ffffff" },
      answerBot: { avatar: { url: "/orpix.png", name: { "*": "Orpix Assistant", fr: "Orpix" } } },
      chat: { suppress: false },
      authenticate: { chat: { jwtFn } },
    },
  };
}
