/** The change from one page to another takes less. It is there for a change whose end nobody tells. */
const longestChange = 600;
const never = Number.NEGATIVE_INFINITY;

let left = never;
let pageOnItsWayOut: EventTarget | null = null;

// The framework's events don't bubble.
function onPage(event: "ionViewWillLeave" | "ionViewDidLeave", listener: (page: EventTarget | null) => void) {
  document.addEventListener(event, ({ target }) => listener(target), true);
}

onPage("ionViewWillLeave", (page) => {
  pageOnItsWayOut = page;
});
onPage("ionViewDidLeave", (page) => {
  if (page === pageOnItsWayOut) left = never;
});

export const isPageOnItsWayOut = () => performance.now() - left < longestChange;

/**
 * Whether a page is on its way out already; asking marks the beginning of the next way back. A second press in the middle
 * of a change would leave a page on screen that is not the address's.
 */
export function isLeavingPage() {
  const isLeaving = isPageOnItsWayOut();
  if (!isLeaving) {
    left = performance.now();
    // A page that still makes room for the one with this press does not end the way back.
    pageOnItsWayOut = null;
  }
  return isLeaving;
}
