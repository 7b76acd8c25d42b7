import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { type Staff, timeToReturn } from "@/core/session/lastActivity";
import { Loader } from "@/kit/feedback/Loader";
import { Spinner } from "@/kit/feedback/Spinner";
import { runLastSaves, waitForLastSaves } from "@/kit/saving/useLastSave";
import styles from "./Clock.module.css";
import { type Presence, watchActivity } from "./watchActivity";

/** A computer that has just woken up needs the network first, and a new token. */
const timeToWakeUp = 30_000;

interface ClockProps {
  staff: Staff;
  delayInMinutes: number;
  onLeave: () => void;
}

/** Warns whoever does nothing, then saves what they have begun. */
export function Clock({ staff: { uid, authTime }, delayInMinutes, onLeave }: ClockProps) {
  const [presence, setPresence] = useState<Presence>("here");
  const leave = useEffectEvent(onLeave);

  useEffect(() => {
    let now: Presence = "here";
    return watchActivity({
      staff: { uid, authTime },
      delay: delayInMinutes * 60_000,
      onChange: (next) => {
        const wasHere = now === "here";
        now = next;
        if (wasHere) runLastSaves(() => now !== "here").catch(reportError);
        setPresence(next);
      },
      onGone: (isLate) => void waitForLastSaves(isLate ? timeToWakeUp : timeToReturn).then(() => leave()),
    });
  }, [uid, authTime, delayInMinutes]);

  if (presence === "here") return null;
  return presence === "warned" ? <Warning delayInMinutes={delayInMinutes} /> : <Farewell />;
}

/** Lies over everything, frames included, which don't tell what is done in them. */
function Warning({ delayInMinutes }: { delayInMinutes: number }) {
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
    const cover = dialog.current!;
    const open = () => cover.isConnected && cover.showModal();
    open();
    // The browser closes it by the Escape key, some by their own back button too.
    cover.addEventListener("close", open);
    const swallow = (event: Event) => {
      event.preventDefault();
      event.stopImmediatePropagation();
    };
    window.addEventListener("keydown", swallow, true);
    return () => window.removeEventListener("keydown", swallow, true);
  }, []);

  return (
    <dialog ref={dialog} className={styles.farewell}>
      <Loader delay={0} />
    </dialog>
  );
}
