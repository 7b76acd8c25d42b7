/*
 * A compact button with a phone icon and a translated label. It keeps no state of its own: a click
 * goes straight to the parent's onClick, which decides what opens.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { PhoneIcon } from "@/kit/icons/pictures";
import type { ClientRecord } from "../ClientRecord";

interface IntroCallButtonProps {
  client: ClientRecord;
  /** Opens the form of the call. */
  onClick: () => void;
}

export function IntroCallButton({ onClick }: IntroCallButtonProps) {
  const { t } = useTranslation("adminClients");
  return (
    <Button compact basic icon={<PhoneIcon width={16} height={16} />} onClick={onClick}>
      {t("introductionCall.buttonTitle")}
    </Button>
  );
}
