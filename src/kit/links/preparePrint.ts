import { openPdf } from "./openPdf";

let lastFrame: HTMLIFrameElement | undefined;

/** Fetches a document and gives the function that opens the browser's print dialog for it. */
export async function preparePrint(address: string): Promise<() => Promise<void>> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The document can't be read: ${answer.status}`);
  const file = new File([await answer.blob()], "document.pdf", { type: "application/pdf" });
  const open = async () => {
    await openPdf(async () => file);
  };
  // Only a browser that shows documents can print one from a page.
  if (!navigator.pdfViewerEnabled) return open;

  // The dialog needs the frame for as long as it is open, and no browser tells when it closes.
  if (lastFrame) URL.revokeObjectURL(lastFrame.src);
  lastFrame?.remove();
  const frame = document.createElement("iframe");
  lastFrame = frame;
  frame.style.cssText = "position:fixed;width:0;height:0;border:0;visibility:hidden";
  frame.src = URL.createObjectURL(file);
  await new Promise((resolve) => {
    frame.onload = resolve;
    document.body.append(frame);
  });
  return async () => {
    try {
      frame.contentWindow?.focus();
      frame.contentWindow?.print();
    } catch {
      // Some browsers let no page into their viewer: people print from there themselves.
      await open();
    }
  };
}
