import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import type { config_program_enum } from "@/schema/generated/enumerations";

interface ProgramConsultationModalProps {
  programName: config_program_enum;
  onClose?: () => void;
}

/** Begins a consultation in one program. */
export function ProgramConsultationModal({ programName, onClose = () => {} }: ProgramConsultationModalProps) {
  return <ProcessModalLayout id={`consultation-${programName}`} onClose={onClose} />;
}
