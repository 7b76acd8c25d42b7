import { useEffect, useEffectEvent, useRef } from "react";
import { holdPresses } from "./holdPresses";
import { useOpeningOrder } from "./useOpeningOrder";

/** A modal, or the steps inside it, that the browser's back button leads back through. */
interface Claim {
  order: number;
  steps: number;
  /** Answers false when it stays as it is. */
  onBack: () => boolean;
}

/** What we keep in an entry of the browser's history, beside the router's own. */
interface EntryState {
  key?: string;
  /** How many entries above the page's own this one is. */
  openSteps?: number;
  /** The page's own entry, as the browser calls it. */
  pageEntry?: string;
}

const claims: Claim[] = [];
let leave: (() => void) | undefined;
let pageKey: string | undefined;
let settling: ReturnType<typeof setTimeout> | undefined;
/** The browser is on its way back to the entry that we sent it to. */
let isReturning = false;
/** How many steps are open there, and how many of the page's entries still lie before it. */
let stepsAtEnd = 0;
let stepsToGo = 0;
let stepping: ReturnType<typeof setTimeout> | undefined;
/** Far longer than a browser takes for an entry of the page. */
const longestStep = 200;
/** What was pressed meanwhile is pressed then. */
let releasePress = () => {};

/**
 * Takes presses of the browser's back button, as many as there are steps: each leads one step back instead of leaving the
 * page. Every step has an entry of its own in the history, with the address of the page.
 */
export function useBackSteps(steps: number, onBack: () => boolean) {
  const order = useOpeningOrder();
  const handleBack = useEffectEvent(onBack);
  const claim = useRef<Claim>(undefined);

  useEffect(() => {
    const own: Claim = { order, steps: 0, onBack: () => handleBack() };
    claim.current = own;
    claims.push(own);
    claims.sort((one, other) => one.order - other.order);
    window.addEventListener("popstate", handlePopState);
    return () => {
      claims.splice(claims.indexOf(own), 1);
      settle();
    };
  }, [order]);

  useEffect(() => {
    claim.current!.steps = steps;
    settle();
  }, [steps]);
}

/** For pages that open modals: one that was reloaded with a modal open stands above its own entry. */
export function watchBackSteps() {
  window.addEventListener("popstate", handlePopState);
  settle();
}

/**
 * For a page that is left once something was done in its modal, which still closes: the browser has to be back at the page's
 * own entry before it can go on from there.
 */
export function leaveAfterModals(goOn: () => void) {
  leave = goOn;
  settle();
}

function readEntry(): EntryState {
  return window.history.state ?? {};
}

function countSteps() {
  return claims.reduce((sum, { steps }) => sum + steps, 0);
}

function handlePopState() {
  if (isReturning && !window.navigation && !endStep()) return stepBack();
  const { key, openSteps = 0 } = readEntry();
  const isOurs = isReturning;
  endReturn();
  // Another page: the router draws it, and the modals of this one go.
  if (openSteps === 0 && key !== pageKey) {
    leave = undefined;
    return;
  }
  const claim = claims.findLast(({ steps }) => steps > 0);
  if (claim && !isOurs && openSteps < countSteps()) {
    claim.steps--;
    if (!claim.onBack()) claim.steps++;
  }
  settle();
}

/** Brings the history in step with what is open, once everything that changes together has changed. */
function settle() {
  clearTimeout(settling);
  settling = setTimeout(() => {
    if (isReturning) return;
    const state = readEntry();
    const { openSteps = 0 } = state;
    const wanted = countSteps();
    const { pageEntry = window.navigation?.currentEntry?.key } = state;
    pageKey = state.key;
    for (let step = openSteps + 1; step <= wanted; step++) {
      window.history.pushState({ ...state, openSteps: step, pageEntry }, "");
    }
    // Also for entries that a modal left behind when it led to another page, and that somebody comes back to.
    if (openSteps > wanted) leadBack(openSteps, wanted, pageEntry);
    else if (wanted === 0) {
      leave?.();
      leave = undefined;
    }
  });
}

function leadBack(openSteps: number, wanted: number, pageEntry?: string) {
  isReturning = true;
  stepsAtEnd = wanted;
  stepsToGo = openSteps - wanted;
  releasePress = holdPresses();
  if (!window.navigation) return stepBack();
  if (wanted > 0 || !pageEntry) return window.history.go(wanted - openSteps);
  // A questionnaire in a frame has added entries of its own, which would be counted.
  const { committed, finished } = window.navigation.traverseTo(pageEntry);
  for (const end of [committed, finished]) {
    end?.catch(endReturn);
  }
}

/** For browsers that can't name an entry. Those of a frame go without a word to the page. */
function stepBack() {
  clearTimeout(stepping);
  window.history.back();
  stepping = setTimeout(stepBack, longestStep);
}

/**
 * Only entries of the page tell that they were left. The state can't: after steps through those of a frame that is gone, some
 * browsers show in the next entry what the one before it held.
 */
function endStep() {
  stepsToGo -= 1;
  if (stepsToGo > 0) return false;
  const state = readEntry();
  if ((state.openSteps ?? 0) !== stepsAtEnd) window.history.replaceState({ ...state, openSteps: stepsAtEnd }, "");
  return true;
}

function endReturn() {
  isReturning = false;
  clearTimeout(stepping);
  releasePress();
}
