/*
 * Serves the pages that let a browser sign in with a provider when there is none. The account page
 * turns the typed e-mail into an outcome and passes it to the frame page, which hands it to the
 * application around it. For a popup the outcome travels as a message to the frames of the opener;
 * otherwise it waits in `sessionStorage` while the browser is redirected. Both pages build the
 * same `storageKey` from `apiKey` and `appName`, which keeps the outcomes of several applications
 * apart, so the two must change together.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Answer, Call } from "../door";

/**
 * Read once when the module loads, so a change to the script shows after a restart, and a missing
 * file stops the import. The text is also pasted into a script element of `framePage`: a closing
 * script tag anywhere in it would end that element early.
 */
const frameMessages = readFileSync(join(import.meta.dirname, "frameMessages.browser.js"), "utf8");

/**
 * The pages behind "Continue with Google" and its like, without anything from the network:
 * `/page.js` prepares the page that asks for it, the other two are opened by the sign-in library.
 */
export function answerProviderPage(call: Call): Answer | undefined {
  // The same script that `framePage` carries within itself.
  if (call.path === "/page.js") return { body: frameMessages, headers: { "content-type": "text/javascript" } };
  // The frame removes a stored outcome as it reads it, so a reload doesn't sign in a second time.
  // With nothing stored it reports `auth/no-auth-event` and goes on listening for a message from
  // its own origin with its own key.
  if (call.path === "/emulator/auth/iframe") return { body: framePage, headers: html };
  if (call.path === "/emulator/auth/handler") return { body: accountPage, headers: html };
  // Not one of these pages: the caller has to answer the call in another way.
  return undefined;
}

/**
 * The charset matters for the account page, where names with letters beyond ASCII may be typed.
 */
const html = { "content-type": "text/html; charset=utf-8" };

/** Hands the outcome of the account page to the page of the application that holds this frame. */
const framePage = `<!doctype html>
<title>Sign-in messages</title>
<script>${frameMessages}</script>
<script>
  const query = new URLSearchParams(location.search);
  const storageKey = "orpix-sign-in:" + query.get("apiKey") + ":" + query.get("appName");
  const parentFrame = gapi.iframes.getContext().getParentIframe();
  parentFrame.register("webStorageSupport", () => ({ status: "ACK", webStorageSupport: true }));
  const tell = (authEvent) => parentFrame.send("authEvent", { type: "authEvent", authEvent });
  const stored = sessionStorage.getItem(storageKey);
  sessionStorage.removeItem(storageKey);
  tell(stored ? JSON.parse(stored) : { type: "unknown", error: { code: "auth/no-auth-event" } });
  window.addEventListener("message", (event) => {
    if (event.origin === location.origin && event.data.storageKey === storageKey) tell(event.data.authEvent);
  });
</script>`;

/** Stands for the provider's own page: whoever is typed in here is signed in there. */
const accountPage = `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width">
<title>Provider sign-in</title>
<style>
  body { font: 16px/1.5 system-ui, sans-serif; max-width: 22rem; margin: 3rem auto; padding: 0 1rem; }
  label { display: block; margin: 1rem 0; }
  input[type=email], input[type=text] { display: block; box-sizing: border-box; width: 100%; padding: .5rem; font: inherit; }
  button { padding: .5rem 1.25rem; font: inherit; }
</style>
<h1>Sign in with <span id="provider"></span></h1>
<p>On this machine any e-mail will do: the provider vouches for it.</p>
<form>
  <label>E-mail <input type="email" name="email" required autofocus></label>
  <label>Name <input type="text" name="name"></label>
  <label><input type="checkbox" name="verified" checked> The provider has verified this e-mail</label>
  <button>Continue</button> <button type="button" id="cancel">Cancel</button>
</form>
<script>
  const query = new URLSearchParams(location.search);
  const type = query.get("authType");
  const storageKey = "orpix-sign-in:" + query.get("apiKey") + ":" + query.get("appName");
  document.getElementById("provider").textContent = query.get("providerId");

  function finish(outcome) {
    const authEvent = { type, eventId: query.get("eventId"), sessionId: "local", postBody: "", tenantId: null, ...outcome };
    if (!type.endsWith("Popup")) {
      sessionStorage.setItem(storageKey, JSON.stringify(authEvent));
      location.replace(query.get("redirectUrl"));
      return;
    }
    for (let index = 0; index < opener.frames.length; index++) {
      opener.frames[index].postMessage({ storageKey, authEvent }, location.origin);
    }
  }

  document.querySelector("form").addEventListener("submit", async (event) => {
    event.preventDefault();
    const form = new FormData(event.target);
    const email = form.get("email").trim().toLowerCase();
    // The same e-mail is the same account at the provider, each time.
    const claims = { sub: email, email, email_verified: form.has("verified"), name: form.get("name") || undefined };
    const answer = new URLSearchParams({ providerId: query.get("providerId"), id_token: JSON.stringify(claims) });
    finish({ urlResponse: location.origin + location.pathname + "?" + answer, error: null });
  });
  document.getElementById("cancel").addEventListener("click", () => {
    if (type.endsWith("Popup")) window.close();
    else finish({ urlResponse: null, error: { code: "auth/user-cancelled", message: "Cancelled" } });
  });
</script>
</html>`;
