import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { buildConfig } from "@/core/config/buildConfig";
import { reportError } from "@/core/errorReporting/reportError";
import type { Staff } from "@/core/session/lastActivity";
import { useAuth } from "@/core/session/useAuth";
import { runLastSaves, waitForLastSaves } from "@/kit/actions/useLastSave";
import { Loader } from "@/kit/feedback/Loader";
import { Spinner } from "@/kit/feedback/Spinner";
import { LogoutPage } from "../LogoutPage";
import styles from "./IdleClock.module.css";
import { isLongGone, type Presence, timeToReturn, watchActivity } from "./watchActivity";

const { delayInMinutes } = buildConfig.idleTimer;
const delay = delayInMinutes * 60_000;
/** A computer that has just woken up needs the network first, and a new token. */
const timeToWakeUp = 30_000;

/**
 * Signs staff out who have left their desk, after a warning; also while they act as a client. Whoever opens a page after that
 * time sees nothing of it.
 */
export function IdleClock({ children }: { children: ReactNode }) {
  const { authState } = useAuth();
  const staff = authState.status === "in" && delay > 0 ? authState.staff : undefined;
  const [isShown] = useState(() => !staff || !isLongGone(staff, delay));
  const [hasLeft, setHasLeft] = useState(false);

  if (hasLeft) return <LogoutPage />;
  return (
    <>
      {isShown && children}
      {staff && <Clock key={staff.uid} staff={staff} onLeave={() => setHasLeft(true)} />}
    </>
  );
}

function Clock({ staff: { uid, authTime }, onLeave }: { staff: Staff; onLeave: () => void }) {
  const [presence, setPresence] = useState<Presence>("here");
  const leave = useEffectEvent(onLeave);

  useEffect(() => {
    let now: Presence = "here";
    return watchActivity({
      staff: { uid, authTime },
      delay,
      onChange: (next) => {
        const wasHere = now === "here";
        now = next;
        if (wasHere) runLastSaves(() => now !== "here").catch(reportError);
        setPresence(next);
      },
      onGone: (isLate) => void waitForLastSaves(isLate ? timeToWakeUp : timeToReturn).then(() => leave()),
    });
  }, [uid, authTime]);

  if (presence === "here") return null;
  return presence === "warned" ? <Warning /> : <Farewell />;
}

/** Lies over everything, frames included, which don't tell what is done in them. */
function Warning() {
  const cover = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const { activeElement } = document;
    // Out of a frame, where no key would be heard. A field of the page keeps the focus.
    window.focus();
    // A touch takes the cover away, and would then press what is below.
    cover.current!.addEventListener("touchend", (event) => event.preventDefault());
    return () => {
      if (activeElement instanceof HTMLIFrameElement) activeElement.contentWindow?.focus();
    };
  }, []);

  return createPortal(
    <div ref={cover} className={styles.cover}>
      <div role="alert" className={styles.warning}>
        <Spinner size={20} />
        You have been inactive for {delayInMinutes} minutes. Become active or you will be automatically logged out.
      </div>
    </div>,
    document.body,
  );
}

/** The session is over, and ends as soon as everything is saved. */
function Farewell() {
  const dialog = useRef<HTMLDialogElement>(null);

  useLayoutEffect(() => {
    dialog.current!.showModal();
    // By the Escape key it would close.
    dialog.current!.addEventListener("keydown", (event) => event.preventDefault());
  }, []);

  return (
    <dialog ref={dialog} className={styles.farewell}>
      <Loader delay={0} />
    </dialog>
  );
}
