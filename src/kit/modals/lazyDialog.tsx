import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { LateCode } from "@/kit/late/LateCode";
import type { LateComponent } from "@/kit/late/lazyWithForceRefresh";
import { useLateCode } from "@/kit/late/useLateCode";
import { Modal } from "./Modal";

interface WindowProps {
  onClose?: () => void;
}

/**
 * A window made with `Modal` or `Dialog` whose code comes when it is first drawn: `{isOpen && <CallModal … />}`. It can be
 * closed while it is on its way, and says so when it doesn't come.
 */
export function lazyDialog<Props extends WindowProps>(load: () => Promise<ComponentType<Props>>): LateComponent<Props> {
  const code = new LateCode(load);

  function LateDialog(props: Props) {
    const { t } = useTranslation("common");
    const { value: Window, error, retry } = useLateCode(code);
    if (Window) return <Window {...props} />;

    return (
      <Modal open onClose={props.onClose}>
        {error ? <RetryNotice onRetry={retry}>{t("notOpened")}</RetryNotice> : <Loader />}
      </Modal>
    );
  }
  return Object.assign(LateDialog, { code });
}
