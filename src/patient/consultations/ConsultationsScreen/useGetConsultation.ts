import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";

const GetConsultationModal = lazyModal(async () => (await import("./GetConsultationModal")).GetConsultationModal);

/** Returns the function that lets the patient choose what they want a consultation for. */
export function useGetConsultation() {
  const [present] = useModal(GetConsultationModal);
  return () => present();
}
