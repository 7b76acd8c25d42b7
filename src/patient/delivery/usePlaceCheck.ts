import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useReadNow } from "@/kit/data/useReadNow";
import { formatAddress } from "@/kit/places/formatAddress";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { GetAddressesDocument } from "../account/addresses/GetAddresses.generated";
import type { Destination } from "./DeliveryAddressSummary";
import { findAddress, findLocker } from "./findPlace";
import { GetLockersDocument } from "./GetLockers.generated";

/**
 * Returns what each press asks that sends something to a place: whether that place still stands as the page shows it. Where it
 * doesn't, the press fails with a word about what stands now. `findNow` is for what has a place of its own.
 */
export function usePlaceCheck() {
  const { t } = useTranslation("orders");
  const patientUid = useOwnUid();
  const readAddresses = useReadNow(GetAddressesDocument, (data) => data.patient_by_pk);
  const readLockers = useReadNow(GetLockersDocument, (data) => data.locker);

  const findInFile = async ({ id }: Destination): Promise<Destination | undefined> => {
    if (typeof id === "string") return findLocker((await readLockers({})) ?? [], id);
    const book = await readAddresses({ patientUid });
    return book ? findAddress(book, id) : undefined;
  };

  return async (shown: Destination, findNow: (shown: Destination) => Promise<Destination | undefined> = findInFile) => {
    const now = await findNow(shown);
    if (now && now.id === shown.id && formatAddress(now, true) === formatAddress(shown, true)) return;
    const sentence = now ? t("delivery.placeChanged", { place: formatAddress(now) }) : t("delivery.placeGone");
    throw new ChangedMeanwhile(now, undefined, sentence);
  };
}
