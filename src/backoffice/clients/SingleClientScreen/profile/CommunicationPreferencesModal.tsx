import { type ReactNode, useState } from "react";
import { Button } from "@/kit/buttons/Button";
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
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button compact basic onClick={() => setIsOpen(true)}>
        {triggerContent}
      </Button>
      {isOpen && <CommunicationPreferencesForm {...form} onClose={() => setIsOpen(false)} />}
    </>
  );
}
