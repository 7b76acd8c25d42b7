import { useTranslation } from "react-i18next";
import { Modal } from "@/kit/modals/Modal";
import type { ClientRecord } from "../ClientRecord";

interface IntroductionCallModalProps {
  client: ClientRecord;
  onClose: () => void;
}

/** The frame of the call in which staff get to know a new client. */
export function IntroductionCallModal({ client, onClose }: IntroductionCallModalProps) {
  const { t } = useTranslation("adminClients");
  return (
    <Modal open size="large" title={t("introductionCall.modal.title", { clientId: client.id })} onClose={onClose} />
  );
}
