import { openPageWhenReady } from "./openPageWhenReady";
import { createTemporaryUrl, saveFile } from "./saveFile";

/** Shows a document in a tab of its own. Browsers that show none, as on many phones, save it instead. */
export async function openPdf(load: () => Promise<File>) {
  if (navigator.pdfViewerEnabled) return openPageWhenReady(async () => createTemporaryUrl(await load()));
  const file = await load();
  return saveFile(file, file.name);
}
