const timeToOpen = 60_000;

/**
 * Shows a document in a tab of its own. The tab opens at once, since browsers allow that only in answer to a press, and
 * gets the document when it is there. Browsers that show none, as on many phones, save it instead.
 */
export async function openPdf(load: () => Promise<File>) {
  if (!navigator.pdfViewerEnabled) return save(await load());

  const tab = window.open("", "_blank");
  if (!tab) throw new Error("The browser opened no tab");
  try {
    tab.location.replace(createTemporaryUrl(await load()));
  } catch (error) {
    tab.close();
    throw error;
  }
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
