import { getFirebaseAuth } from "./getFirebaseAuth";

const pause = 60_000;
let lastTime = -pause;

/**
 * For a token that the back end no longer takes: whoever was signed out everywhere is signed out here by it, anybody else
 * gets a new one.
 */
export function renewIdToken() {
  // A back end that takes none at all must not be asked without end.
  if (performance.now() - lastTime < pause) return;
  lastTime = performance.now();
  // What was refused tells its own failure.
  getFirebaseAuth()
    .currentUser?.getIdToken(true)
    .catch(() => undefined);
}
