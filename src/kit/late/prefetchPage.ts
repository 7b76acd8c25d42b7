declare global {
  interface Window {
    /** The build leaves it in the page, for those that people open first. */
    getFilesOfPage?: (path: string) => string[];
  }
}

const prefetched = new Set<string>();

/** Puts the files of a page into the browser's cache, for when the application starts anew there. */
export function prefetchPage(path: string) {
  if (prefetched.has(path)) return;
  prefetched.add(path);
  for (const file of window.getFilesOfPage?.(path) ?? []) {
    fetch(`/${file}`, { priority: "low" })
      .then((response) => response.blob())
      // It then comes when it is needed.
      .catch(() => {});
  }
}
