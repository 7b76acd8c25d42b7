import { hearBrowserButtons } from "@/core/routes/browserButtons";
import { getRouteByPath } from "@/core/routes/getRouteByPath";

export interface UnsavedForm {
  /** Whether something would be lost now. */
  isUnsaved: () => boolean;
  /** Asks, and goes on after a yes. */
  ask: (goOn: () => void) => void;
}

const forms = new Set<UnsavedForm>();
/** Where the page in front stands in the browser's history. */
let page = { pathname: "", position: 0 };
/** Nobody has to be asked before the next change of the page. */
let isSettled = false;
/** What follows once the browser is back at the page, which it had left before anybody could ask. */
let afterReturn: (() => void) | undefined;

/** The form is asked before its page is left: by a link, by the browser's back button, or by a reload. */
export function watchForm(form: UnsavedForm) {
  if (forms.size === 0) listen("addEventListener");
  forms.add(form);
  return () => {
    forms.delete(form);
    if (forms.size === 0) listen("removeEventListener");
  };
}

/** To be called whenever the address has changed. */
export function notePage() {
  page = readPlace();
  isSettled = false;
}

/** For a way to another page that is no link. */
export function leavePage(goOn: () => void) {
  const form = findUnsaved();
  if (!form) return goOn();
  form.ask(() => {
    settleForms();
    goOn();
  });
}

/** For a form that leads away by itself: what it holds is saved, or given up. */
export function settleForms() {
  isSettled = true;
}

export function hasUnsavedForm() {
  return findUnsaved() !== undefined;
}

function findUnsaved() {
  return isSettled ? undefined : [...forms].find(({ isUnsaved }) => isUnsaved());
}

function listen(change: "addEventListener" | "removeEventListener") {
  document[change]("click", handleClick as EventListener, true);
  document[change]("touchstart", holdSwipe as EventListener, true);
  window[change]("beforeunload", handleUnload);
  hearBrowserButtons(change === "addEventListener" ? handlePopState : undefined);
}

function handleClick(event: MouseEvent) {
  const way = (event.target as Element).closest<HTMLElement>("a[href], ion-back-button");
  if (way instanceof HTMLAnchorElement) {
    if (!way.protocol.startsWith("http")) return expectCall();
    if (!leadsAway(way, event)) return;
  }
  if (!way || !findUnsaved()) return;
  event.preventDefault();
  event.stopPropagation();
  leavePage(() => way.click());
}

/** The browser takes a call or an e-mail for a way out, too. */
function expectCall() {
  settleForms();
  setTimeout(notePage);
}

function leadsAway(link: HTMLAnchorElement, { ctrlKey, metaKey, shiftKey, altKey }: MouseEvent) {
  if (link.target === "_blank" || ctrlKey || metaKey || shiftKey || altKey) return false;
  // Who signs out wants to leave nothing behind. Before another site the browser asks.
  const isSigningOut = (["en", "fr"] as const).some(
    (language) => getRouteByPath(link.pathname, language)?.name === "logout",
  );
  return link.origin === window.location.origin && link.pathname !== window.location.pathname && !isSigningOut;
}

function handlePopState(event: Event) {
  const target = readPlace();
  const distance = target.position - page.position;
  if (afterReturn) {
    event.stopImmediatePropagation();
    // Somebody may have pressed the button again meanwhile.
    if (distance !== 0) return window.history.go(-distance);
    afterReturn();
    afterReturn = undefined;
  } else if (target.pathname !== page.pathname && distance !== 0 && findUnsaved()) {
    event.stopImmediatePropagation();
    afterReturn = () => leavePage(() => window.history.go(distance));
    window.history.go(-distance);
  } else {
    page = target;
  }
}

function readPlace() {
  const { history, location, navigation } = window;
  // The router's own count leaves out the entries of modals.
  return { pathname: location.pathname, position: navigation?.currentEntry?.index ?? history.state?.idx ?? 0 };
}

function handleUnload(event: BeforeUnloadEvent) {
  if (findUnsaved()) event.preventDefault();
}

/** A phone's swipe from the edge would move the page away before anybody can ask. */
function holdSwipe(event: TouchEvent) {
  if (event.touches[0]!.clientX <= 50 && findUnsaved()) event.stopPropagation();
}
