import { useEffect, useState } from "react";

/** The scripts that the page holds or is loading, by address. */
const scripts = new Map<string, Promise<void>>();

interface ScriptState {
  src: string;
  loaded: boolean;
  error: boolean;
}

/**
 * Loads an outside script once for the whole page. `loaded` means no longer pending: true after a failure as well,
 * which the next mount tries again.
 */
export function useScript(id: string, src: string) {
  const [state, setState] = useState<ScriptState>({ src, loaded: false, error: false });

  useEffect(() => {
    let isCurrent = true;
    const settle = (error: boolean) => isCurrent && setState({ src, loaded: true, error });
    loadScript(id, src).then(
      () => settle(false),
      () => settle(true),
    );
    return () => {
      isCurrent = false;
    };
  }, [id, src]);

  const isOfThisScript = state.src === src;
  return [isOfThisScript && state.loaded, isOfThisScript && state.error] as const;
}

function loadScript(id: string, src: string) {
  const known = scripts.get(src);
  if (known) return known;
  const loading = new Promise<void>((resolve, reject) => {
    const element = document.createElement("script");
    element.id = id;
    element.src = src;
    element.async = true;
    element.onload = () => resolve();
    element.onerror = () => {
      scripts.delete(src);
      element.remove();
      reject(new Error(`The script ${id} did not load`));
    };
    document.body.append(element);
  });
  scripts.set(src, loading);
  return loading;
}
