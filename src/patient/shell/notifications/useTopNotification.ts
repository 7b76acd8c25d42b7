import { useMutation, useQuery } from "@apollo/client/react";
import { useRef, useState } from "react";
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
export function useTopNotification(isTooEarly: boolean) {
  const { authState, isParentSession } = useAuthenticatedFirebaseAuth();
  const { data } = useQuery(GetActiveNotificationDocument, { skip: isParentSession || isTooEarly });
  const [insertDismissNotification] = useMutation(InsertDismissNotificationDocument);
  const [dismissedIds, setDismissedIds] = useState<readonly ActiveNotification["id"][]>([]);
  const notificationScopeRefs = useRef<Record<"mobile" | "desktop", ScopeAnchors>>({ mobile: {}, desktop: {} });

  const topNotification = data?.notification.find(({ id }) => !dismissedIds.includes(id)) ?? null;

  const dismissTopNotification = async () => {
    const { id } = topNotification ?? fail("There is no notification to dismiss");
    setDismissedIds([...dismissedIds, id]);
    await insertDismissNotification({ variables: { notification_id: id, patient_uid: authState.user.uid } });
  };

  return {
    topNotification,
    dismissTopNotification,
    notificationScopeRefs: notificationScopeRefs.current,
  };
}
