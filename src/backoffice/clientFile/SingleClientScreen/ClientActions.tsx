/*
 * Renders the status button, the call button and the quick actions of one client, and mounts the
 * form of the introduction call on demand. The call button only reports a press; whether the form
 * is open is kept here.
 */
import { useState } from "react";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { ClientRecord } from "../ClientRecord";
import { IntroCallButton } from "./IntroCallButton";
import { QuickActionsMenu } from "./quickActions/QuickActionsMenu";
import { ClientStatusButton } from "./status/ClientStatusButton";

const IntroductionCallModal = lazyDialog(
  async () => (await import("../IntroductionCallModal/IntroductionCallModal")).IntroductionCallModal,
);

/** What staff do with a client as a whole. */
export function ClientActions({ client }: { client: ClientRecord }) {
  // Closing unmounts the form, so a later opening starts it from fresh state.
  const [isCalling, setIsCalling] = useState(false);

  return (
    <>
      <ClientStatusButton client={client} />
      <IntroCallButton client={client} onClick={() => setIsCalling(true)} />
      <QuickActionsMenu client={client} />
      {isCalling && <IntroductionCallModal client={client} onClose={() => setIsCalling(false)} />}
    </>
  );
}
