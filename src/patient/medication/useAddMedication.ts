import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";

const AddMedicationModal = lazyModal(
  async () => (await import("./addMedication/AddMedicationModal")).AddMedicationModal,
);

/** Returns the function that lets the patient add medication, over the page that it is on. */
export function useAddMedication() {
  const [present] = useModal(AddMedicationModal);
  return () => present();
}
