import { type ComponentProps, type ReactNode, useState } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { isLongGone } from "@/core/session/lastActivity";
import { useAuth } from "@/core/session/useAuth";
import { LateCode } from "@/kit/late/LateCode";
import { fetchWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { useLateCode } from "@/kit/late/useLateCode";
import { LogoutPage } from "../LogoutPage";

const { delayInMinutes } = buildConfig.idleTimer;

/**
 * Signs staff out who have left their desk, after a warning; also while they act as a client. Whoever opens a page after that
 * time sees nothing of it.
 */
export function IdleClock({ children }: { children: ReactNode }) {
  const { authState } = useAuth();
  const staff = authState.status === "in" && delayInMinutes > 0 ? authState.staff : undefined;
  // It ends a sign-in, not a person: they may have signed in anew meanwhile, in another tab.
  const signIn = staff && `${staff.uid} ${staff.authTime}`;
  const [outdated] = useState(() => staff && isLongGone(staff, delayInMinutes * 60_000) && signIn);
  const [ended, setEnded] = useState<string>();

  if (ended && (ended === signIn || authState.status === "out")) return <LogoutPage isForIdleness />;
  return (
    <>
      {!(outdated && outdated === signIn) && children}
      {staff && (
        <LateClock key={signIn} staff={staff} delayInMinutes={delayInMinutes} onLeave={() => setEnded(signIn)} />
      )}
    </>
  );
}

// Patients do without.
const clock = new LateCode(async () => (await import("./Clock")).Clock);

/** Nobody works here without it. */
function LateClock(props: ComponentProps<NonNullable<typeof clock.value>>) {
  const { value: Clock, error } = useLateCode(clock, () => fetchWithForceRefresh(clock));
  if (error) throw error;
  return Clock && <Clock {...props} />;
}
