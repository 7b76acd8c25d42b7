import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate, useParams } from "react-router-dom";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { SidePanel } from "@/kit/modals/SidePanel";
import { MedicationDetails } from "./MedicationDetails";
import { MedicationByIdDocument } from "./MedicationDetailsSidebar.generated";

/** One medication, over the page that its address continues. */
export function MedicationDetailsSidebar() {
  const { t } = useTranslation("adminCommon");
  // Where the page below has an id of its own, this is the last one.
  const { id = "" } = useParams();
  const { key } = useLocation();
  const navigate = useNavigate();
  const openKey = useRef<string>(undefined);

  useEffect(() => {
    openKey.current = key;
    return () => {
      openKey.current = undefined;
    };
  }, [key]);

  const close = () => {
    // A second press, or a removal that ends after the panel was closed, would lead back a page too far.
    if (openKey.current !== key) return;
    openKey.current = undefined;
    // Whoever came by a link has no page to go back to.
    if (key === "default") navigate("../..", { relative: "path", replace: true });
    else navigate(-1);
  };

  return (
    <SidePanel key={id} title={t("medication.title")} onClose={close}>
      <ErrorBoundary>
        <MedicationById id={Number.parseInt(id, 10)} onRemoved={close} />
      </ErrorBoundary>
    </SidePanel>
  );
}

function MedicationById({ id, onRemoved }: { id: number; onRemoved: () => void }) {
  const medication = useLiveRecord(MedicationByIdDocument, { id }, (data) => data.medication_by_pk);
  if (medication === undefined) return <Loader />;
  return medication && <MedicationDetails medication={medication} onRemoved={onRemoved} />;
}
