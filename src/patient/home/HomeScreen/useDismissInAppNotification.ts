/*
 * Returns a function that records a dismissed invitation for the patient. The mutation writes the
 * dismissal into the cached home page, from which the banner is chosen, so the invitation vanishes
 * before the server has answered. A failure undoes that write and is reported, not thrown to the
 * caller.
 */
import { useMutation } from "@apollo/client/react";
import { formatISO } from "date-fns";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import type { config_dismissible_in_app_notification_enum } from "@/schema/generated/enumerations";
import {
  DismissInAppNotificationDocument,
  type DismissInAppNotificationMutation,
  HomePageDocument,
} from "./HomePage.generated";

/** Puts an invitation away for good. It goes at once, and is back if that could not be stored. */
export function useDismissInAppNotification() {
  const uid = useOwnUid();
  const [dismiss] = useMutation(DismissInAppNotificationDocument, {
    // Called with the optimistic answer and then with the real one. The first write is rolled back
    // before the second, so the dismissal isn't listed twice.
    update: (cache, { data }) => {
      const dismissal = data?.insert_in_app_notification_dismissal_one;
      cache.updateQuery({ query: HomePageDocument, variables: { uid } }, (page) => {
        // Returning the page unchanged covers both a patient who isn't cached and an answer
        // without a row.
        if (!page?.patient_by_pk || !dismissal) return page;
        const { in_app_notification_dismissals, ...patient } = page.patient_by_pk;
        const dismissals = [dismissal, ...in_app_notification_dismissals];
        return { ...page, patient_by_pk: { ...patient, in_app_notification_dismissals: dismissals } };
      });
    },
  });

  // Returns nothing to wait for: callers can't tell from it whether the dismissal was stored.
  return (notification: config_dismissible_in_app_notification_enum) => {
    dismiss({
      variables: { patientUid: uid, notification },
      optimisticResponse: {
        insert_in_app_notification_dismissal_one: {
          __typename: "in_app_notification_dismissal",
          id: crypto.randomUUID(),
          patient_uid: uid,
          dismissed_in_app_notification: notification,
          dismissed_at: formatISO(new Date()),
        },
      } as DismissInAppNotificationMutation,
    }).catch(reportError);
  };
}
