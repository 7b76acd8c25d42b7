import type { ReactNode } from "react";
import { DialogButton } from "@/kit/modals/DialogButton";
import type { ClientRecord } from "../../ClientRecord";
import { CommunicationPreferencesForm } from "./CommunicationPreferencesForm";

interface CommunicationPreferencesModalProps {
  client: ClientRecord;
  /** Of the dialog. */
  title: string;
  /** What the button reads that opens it. */
  triggerContent: ReactNode;
  submitButtonText: string;
}

/** A small button, and the form behind it, which begins with the record as it is when it opens. */
export function CommunicationPreferencesModal({ triggerContent, ...form }: CommunicationPreferencesModalProps) {
  return (
    <DialogButton compact basic dialog={(close) => <CommunicationPreferencesForm {...form} onClose={close} />}>
      {triggerContent}
    </DialogButton>
  );
}
