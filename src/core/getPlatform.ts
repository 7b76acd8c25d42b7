interface PhoneShell {
  getPlatform: () => string;
}

/** Where the application runs: in a browser, or inside the phone shell, which announces itself on the page. */
export function getPlatform(): "web" | "ios" | "android" {
  const platform = (globalThis as { Capacitor?: PhoneShell }).Capacitor?.getPlatform?.();
  return platform === "ios" || platform === "android" ? platform : "web";
}
