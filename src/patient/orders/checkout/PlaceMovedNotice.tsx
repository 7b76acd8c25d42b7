import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { Section } from "@/kit/layout/Section";
import { scrollIntoSight } from "@/kit/layout/scrollIntoSight";
import { formatAddress } from "@/kit/places/formatAddress";
import type { Destination } from "../../delivery/DeliveryAddressSummary";

/** Says that the order no longer goes where the patient has chosen: that place was changed or taken away since. */
export function PlaceMovedNotice({ place }: { place: Destination | null }) {
  const { t } = useTranslation("orders");
  return (
    <Section>
      {/* It may come while the patient reads further down. */}
      <span ref={scrollIntoSight} />
      <Notice type="warning" icon="warning">
        {place ? t("delivery.placeChanged", { place: formatAddress(place) }) : t("delivery.placeGone")}
      </Notice>
    </Section>
  );
}
