import { useMutation, useQuery } from "@apollo/client/react";
import { useEffect, useRef, useState } from "react";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { fail } from "@/core/utilities/fail";
import type { config_notification_scope_enum } from "@/schema/generated/enumerations";
import {
  GetActiveNotificationDocument,
  type GetActiveNotificationQuery,
  InsertDismissNotificationDocument,
} from "./TopNotification.generated";

export type ActiveNotification = GetActiveNotificationQuery["notification"][number];

/** The menu entry or tab that a notice of each scope points at, as far as it is drawn. */
export type ScopeAnchors = Partial<Record<config_notification_scope_enum, HTMLElement | null>>;

/** The pharmacy's notices to everybody, one after the other. Staff acting as a patient see none. */
export function useTopNotification() {
  const { authState, isParentSession } = useAuthenticatedFirebaseAuth();
  const { data } = useQuery(GetActiveNotificationDocument, { skip: isParentSession });
  const [insertDismissNotification] = useMutation(InsertDismissNotificationDocument);
  const [queue, setQueue] = useState<readonly ActiveNotification[]>([]);
  const notificationScopeRefs = useRef<Record<"mobile" | "desktop", ScopeAnchors>>({ mobile: {}, desktop: {} });

  useEffect(() => {
    if (data) setQueue(data.notification);
  }, [data]);

  const dismissTopNotification = async () => {
    const [notification] = queue;
    if (!notification) return fail("There is no notification to dismiss");
    setQueue(queue.slice(1));
    await insertDismissNotification({
      variables: { notification_id: notification.id, patient_uid: authState.user.uid },
    });
  };

  return {
    topNotification: queue[0] ?? null,
    dismissTopNotification,
    notificationScopeRefs: notificationScopeRefs.current,
  };
}
