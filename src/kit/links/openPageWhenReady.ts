import { getPlatform } from "@/core/getPlatform";

/**
 * Shows a page whose address isn't known yet in a tab of its own. Browsers allow that only in answer to a press, so the tab
 * opens at once. The phone shell knows no empty tabs: it hands the finished address to the phone's browser.
 */
export async function openPageWhenReady(findAddress: () => Promise<string>) {
  if (getPlatform() !== "web") {
    window.open(await findAddress(), "_blank");
    return;
  }
  const tab = window.open("", "_blank");
  if (!tab) throw new Error("The browser opened no tab");
  try {
    tab.location.replace(await findAddress());
  } catch (error) {
    tab.close();
    throw error;
  }
}
