/*
 * Prints the order number as a barcode through the browser's own print dialog. A click loads the
 * barcode library and stores its draw function, which mounts a sheet directly under the body. The
 * sheet draws, opens the dialog when it mounts, and on "afterprint" tells the button to clear the
 * state, which unmounts it again. The next click can then start afresh.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { formatOrderId } from "@/domain/displayIds";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { PrinterIcon } from "@/kit/icons/pictures";
import styles from "./PrintBarcodeButton.module.css";

type DrawBarcode = typeof import("jsbarcode");

/** Prints the order's number for the scanner, to go with what is prepared. */
export function PrintBarcodeButton({ orderId }: { orderId: number }) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  // The function is wrapped in an object because a state setter given a bare function calls it as
  // an updater instead of storing it. The same object is spread into the sheet as its draw prop.
  const [drawBarcode, setDrawBarcode] = useState<{ draw: DrawBarcode }>();

  return (
    <>
      <IconButton
        compact
        label={t("printBarcode")}
        icon={<PrinterIcon />}
        loading={isRunning}
        onClick={() => runAction(async () => setDrawBarcode({ draw: (await import("jsbarcode")).default }))}
      />
      {drawBarcode &&
        createPortal(
          <BarcodeSheet text={formatOrderId(orderId)} {...drawBarcode} onPrinted={() => setDrawBarcode(undefined)} />,
          document.body,
        )}
    </>
  );
}

interface BarcodeSheetProps {
  text: string;
  draw: DrawBarcode;
  onPrinted: () => void;
}

/** The page in place of the application's own, for as long as it is being printed. */
function BarcodeSheet({ text, draw, onPrinted }: BarcodeSheetProps) {
  const picture = useRef<SVGSVGElement>(null);

  // The parent passes a new onPrinted with each render. As an effect event it stays out of the
  // dependencies; listed there, a render of the parent would open the print dialog again.
  const end = useEffectEvent(onPrinted);
  useEffect(() => {
    const handleEnd = () => end();
    // The order of these steps matters: the barcode must be in the page before it is printed, and
    // the listener must be in place before print(), which may block until the dialog has closed.
    draw(picture.current, text, { height: 80 });
    window.addEventListener("afterprint", handleEnd);
    window.print();
    return () => window.removeEventListener("afterprint", handleEnd);
  }, [draw, text]);

  return (
    <div className={styles.sheet}>
      <svg ref={picture} />
    </div>
  );
}
