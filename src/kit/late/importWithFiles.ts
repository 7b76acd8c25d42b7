const arrivals = new Map<string, Promise<unknown>>();

/**
 * The build puts this around each late import, with the files that it needs. A browser never asks again for a module that
 * once failed to load; so the files are fetched first, as often as it takes, and imported from its cache.
 */
export async function importWithFiles<Module>(load: () => Promise<Module>, files: readonly string[] = []) {
  await Promise.all(files.map((file) => fetchOnce(`/${file}`)));
  return load();
}

/** A newer deployment has replaced the file: to try again leads nowhere. */
export class GoneFile extends Error {}

function fetchOnce(href: string) {
  const arrival = arrivals.get(href) ?? (href.endsWith(".css") ? addStyles(href) : fetchScript(href));
  arrivals.set(href, arrival);
  arrival.catch(() => arrivals.delete(href));
  return arrival;
}

async function fetchScript(href: string) {
  // What the page began with is there, or on its way.
  if (document.querySelector(`script[src="${href}"], link[href="${href}"]`)) return;
  await fetchFile(href);
}

async function fetchFile(href: string) {
  const response = await fetch(href);
  // Many servers answer with the first page for a file that they no longer have.
  const isGone = response.ok ? response.headers.get("content-type")?.includes("html") : response.status < 500;
  if (isGone) throw new GoneFile(`${href} is gone`);
  if (!response.ok) throw new Error(`${href} does not load`);
  await response.arrayBuffer();
}

async function addStyles(href: string) {
  if (document.querySelector(`link[href="${href}"][rel=stylesheet]`)) return;
  const link = Object.assign(document.createElement("link"), { rel: "stylesheet", crossOrigin: "", href });
  await new Promise((resolve, reject) => {
    link.onload = resolve;
    link.onerror = () => {
      link.remove();
      // The browser doesn't say why.
      fetchFile(href).then(() => reject(new Error(`${href} does not load`)), reject);
    };
    document.head.append(link);
  });
}
