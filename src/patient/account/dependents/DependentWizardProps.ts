export interface DependentWizardProps {
  onClose: () => void;
  /** Receives the uid of the new person. */
  onCreated?: (uid: string) => void;
  /** Ends with the creation, and asks nothing about transfers: the wizard that opened this one goes on. */
  skipTransferAndSuccessSteps?: boolean;
}
