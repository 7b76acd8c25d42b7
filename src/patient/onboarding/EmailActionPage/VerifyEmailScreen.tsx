import { applyActionCode } from "firebase/auth";
import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { localStore } from "@/core/storage/localStore";
import { Button } from "@/kit/buttons/Button";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { Spinner } from "@/kit/feedback/Spinner";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { CenteredColumn } from "@/kit/layout/CenteredColumn";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { useLeaveWithError } from "./useLeaveWithError";

/** Confirms an e-mail address with the code of an e-mailed link. */
export function VerifyEmailScreen({ oobCode }: { oobCode: string }) {
  const { t } = useTranslation("verifyEmail");
  const leaveWithError = useLeaveWithError("login");
  const [isVerified, setIsVerified] = useState(false);
  usePageTitle(t("title"));

  const leave = useEffectEvent(() => leaveWithError(t("error")));
  useEffect(() => {
    let isLeft = false;
    confirmOnce(oobCode).then(
      () => !isLeft && setIsVerified(true),
      (error) => {
        reportError(error);
        if (!isLeft) leave();
      },
    );
    return () => {
      isLeft = true;
    };
  }, [oobCode]);

  return (
    <AuthPageLayout id="verify-email" title={t("title")}>
      {isVerified ? (
        <>
          <AlertMessages messages={{ success: t("success") }} />
          <Button as={LocalizedLink} to="landing" text primary fluid>
            {t("common:continue")}
          </Button>
        </>
      ) : (
        <CenteredColumn>
          <Spinner size={70} />
        </CenteredColumn>
      )}
    </AuthPageLayout>
  );
}

/** Of no use to anybody, since a code works only once. */
const lastCodeKey = "confirmed-email-code";

const confirmations = new Map<string, Promise<void>>();

/** A code works only once, while an effect may run twice. */
function confirmOnce(oobCode: string) {
  const confirmation = confirmations.get(oobCode) ?? confirm(oobCode);
  confirmations.set(oobCode, confirmation);
  return confirmation;
}

async function confirm(oobCode: string) {
  const auth = getFirebaseAuth();
  const failure = await applyActionCode(auth, oobCode).then(
    () => undefined,
    (error: unknown) => ({ error }),
  );
  await auth.currentUser?.reload();
  // Whoever opens the link a second time has nothing left to do; a link that never worked confirms nothing.
  if (failure && !(auth.currentUser?.emailVerified && localStore.read(lastCodeKey) === oobCode)) throw failure.error;
  localStore.write(lastCodeKey, oobCode);
  await auth.currentUser?.getIdToken(true);
}
