import { openPageWhenReady } from "./openPageWhenReady";

const timeToOpen = 60_000;

/** Shows a document in a tab of its own. Browsers that show none, as on many phones, save it instead. */
export async function openPdf(load: () => Promise<File>) {
  if (!navigator.pdfViewerEnabled) return save(await load());
  return openPageWhenReady(async () => createTemporaryUrl(await load()));
}

function save(file: File) {
  const link = document.createElement("a");
  link.href = createTemporaryUrl(file);
  link.download = file.name;
  link.click();
}

function createTemporaryUrl(file: File) {
  const url = URL.createObjectURL(file);
  setTimeout(() => URL.revokeObjectURL(url), timeToOpen);
  return url;
}
