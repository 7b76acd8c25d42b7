import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAuth } from "@/core/session/useAuth";
import { useTenant } from "@/core/tenant/useTenant";
import { formatName } from "@/core/utilities/formatName";
import { useMyProfileQuery } from "../../profile/useMyProfileQuery";
import { chatWidget } from "./chatWidget";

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
    if (token && patient && !isAdmin && !isParentSession) {
      const fetchVisitorToken = async () => {
        await getFirebaseAuth().currentUser?.getIdToken(true);
        const { data: visitorToken } = await functionsApiClient.post<string>("/patientHttp/getZendeskToken");
        return visitorToken;
      };
      window.zESettings = describeSettings((giveToken) => fetchVisitorToken().then(giveToken, reportError));
      chatWidget.run("identify", { name: formatName(patient), email: patient.email });
    } else {
      chatWidget.run("reset");
      chatWidget.run("logout");
      delete window.zESettings;
    }
  }, [token, isAdmin, isParentSession, patient, zendeskOrganisationId, functionsApiClient]);

  // After the settings above.
  useEffect(() => {
    if (data) setIsSettled(true);
  }, [data]);

  return { isSettled };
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
