const timeToOpen = 60_000;

/**
 * Shows a file in a tab of its own. The tab opens at once, since browsers allow that only in answer to a press, and gets
 * the file when it is there.
 */
export async function openWhenLoaded(load: () => Promise<Blob>) {
  const tab = window.open("", "_blank");
  if (!tab) throw new Error("The browser opened no tab");
  try {
    const url = URL.createObjectURL(await load());
    tab.location.replace(url);
    setTimeout(() => URL.revokeObjectURL(url), timeToOpen);
  } catch (error) {
    tab.close();
    throw error;
  }
}
