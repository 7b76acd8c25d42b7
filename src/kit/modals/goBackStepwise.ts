/** In milliseconds, far longer than a browser takes for an entry of the page. */
const longestStep = 200;

/**
 * Leads back over some of the page's own entries in the history, for browsers that can't name the one to go to: entries of a
 * frame may lie between them, which go without a word to the page. To be told of each "popstate", the answer says whether that
 * was the last step.
 */
export function goBackStepwise(entries: number) {
  let left = entries;
  let timer: ReturnType<typeof setTimeout>;
  const step = () => {
    window.history.back();
    timer = setTimeout(step, longestStep);
  };
  step();

  return () => {
    clearTimeout(timer);
    left -= 1;
    if (left > 0) step();
    return left === 0;
  };
}
