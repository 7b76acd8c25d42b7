import { openPdf } from "./openPdf";

let lastFrame: HTMLIFrameElement | undefined;

/**
 * Makes a document ready, a file or the address of a PDF, and gives the function that opens the browser's print dialog for it.
 * Note the print in between: then nothing is noted that can't be had, and nothing printed without a note.
 */
export async function preparePrint(source: File | string): Promise<() => Promise<void>> {
  const file = typeof source === "string" ? await fetchPdf(source) : source;
  const open = async () => {
    await openPdf(async () => file);
  };
  // A page can print only what its browser shows: pictures always, other documents in some.
  if (!file.type.startsWith("image/") && !navigator.pdfViewerEnabled) return open;

  // The dialog needs the frame for as long as it is open, and no browser tells when it closes.
  if (lastFrame) URL.revokeObjectURL(lastFrame.src);
  lastFrame?.remove();
  const frame = document.createElement("iframe");
  lastFrame = frame;
  frame.title = "print-iframe";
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

async function fetchPdf(address: string) {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The document can't be read: ${answer.status}`);
  return new File([await answer.blob()], "document.pdf", { type: "application/pdf" });
}
