import type { BackEnd } from "../backEnd";
import { publicAddress } from "../ports";
import { demoPeople } from "./demoPeople";

/** Puts the referred person's way in into the outbox: it is the only one there is. */
export function sendLeadLink({ outbox, signIn }: Pick<BackEnd, "outbox" | "signIn">) {
  const { uid, email } = demoPeople.lead;
  const query = new URLSearchParams({ token: signIn.createLeadToken(uid), email, programName: "RX_RENEWAL" });
  const link = `${publicAddress("app")}/form?${query}`;
  outbox.send({
    channel: "email",
    to: email,
    subject: "Your prescription renewal",
    text: `Hello Maya,\n\nYour clinic asked us to renew your prescription. Begin here:\n${link}`,
    links: [link],
  });
}
