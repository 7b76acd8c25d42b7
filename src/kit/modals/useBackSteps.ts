import { useEffect, useEffectEvent, useRef } from "react";
import { goBackStepwise } from "./goBackStepwise";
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
/** There while the browser is on its way back to an entry that we sent it to. */
let wayBack: { hasArrived: () => boolean; releasePress: () => void } | undefined;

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
  if (wayBack && !wayBack.hasArrived()) return;
  const { key, openSteps = 0 } = readEntry();
  const isOurs = wayBack !== undefined;
  endWayBack();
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
    if (wayBack) return;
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
  const releasePress = holdPresses();
  if (!window.navigation) {
    const endStep = goBackStepwise(openSteps - wanted);
    const hasArrived = () => {
      const isLast = endStep();
      if (isLast) markEntry(wanted);
      return isLast;
    };
    wayBack = { releasePress, hasArrived };
    return;
  }
  wayBack = { releasePress, hasArrived: () => true };
  if (wanted > 0 || !pageEntry) return window.history.go(wanted - openSteps);
  // A questionnaire in a frame has added entries of its own, which would be counted.
  const { committed, finished } = window.navigation.traverseTo(pageEntry);
  for (const end of [committed, finished]) {
    end?.catch(endWayBack);
  }
}

/** After steps through the entries of a frame that is gone, some browsers show in the next entry what the one before it held. */
function markEntry(openSteps: number) {
  const state = readEntry();
  if ((state.openSteps ?? 0) !== openSteps) window.history.replaceState({ ...state, openSteps }, "");
}

function endWayBack() {
  wayBack?.releasePress();
  wayBack = undefined;
}
