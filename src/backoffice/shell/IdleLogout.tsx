/*
 * Watches for activity while mounted, warns once the person counts as idle, and goes to the logout
 * route when `watchActivity` calls for it.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useOwnUid } from "@/core/session/useOwnUid";
import { Spinner } from "@/kit/feedback/Spinner";
import styles from "./IdleLogout.module.css";
import { watchActivity } from "./watchActivity";

/** Signs staff out who have left their desk, after a warning. */
export function IdleLogout({ delayInMinutes }: { delayInMinutes: number }) {
  const uid = useOwnUid();
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const [isIdle, setIsIdle] = useState(false);
  // An effect event sees the latest `navigate` and route without being a dependency, so a new
  // render doesn't restart the watch.
  const leave = useEffectEvent(() => navigate(getRouteByName("logout").path));

  // 5 minutes become 300,000 milliseconds. What `watchActivity` returns is the cleanup, run before
  // a new watch and on unmounting.
  useEffect(
    () => watchActivity({ uid, delay: delayInMinutes * 60_000, onChange: setIsIdle, onLeave: () => leave() }),
    [uid, delayInMinutes],
  );

  if (!isIdle) return null;
  return (
    <div role="alert" className={styles.warning}>
      <Spinner size={20} />
      You have been inactive for {delayInMinutes} minutes. Become active or you will be automatically logged out.
    </div>
  );
}
