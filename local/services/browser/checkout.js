// The hosted checkout: a dialog over the page that gives a payment token, or none when it is closed.
// The result holds `token`, `paymentMethod` ("Cards" or "PayPal"), `saveInstrument` and `setInstrumentAsDefault`.
window.paysafe = {
  ...window.paysafe,
  checkout: {
    // Opens the dialog at once. Each submit calls `onResult` with the instance, and the buttons
    // then stay disabled until the caller shows a success or failure screen.
    setup(_publicKey, options, onResult, onClose) {
      // Matches this spelling only, with the underscore; every other locale gives English and the
      // `en-CA` number format.
      const french = options.locale === "fr_CA";
      const say = (english, inFrench) => (french ? inFrench : english);
      const host = document.createElement("div");
      host.id = "hosted-checkout";
      // The shadow root keeps these bare selectors, such as `button` and `label`, from touching
      // the page, and the page's own rules from matching in here.
      const root = host.attachShadow({ mode: "open" });
      // The values of the three submit buttons, "pay", "decline" and "error", end up as the
      // `outcome` in the token.
      root.innerHTML = `
        <style>
          dialog { width: min(380px, 92vw); box-sizing: border-box; border: 0; border-radius: 16px; padding: 24px;
            color: #0b2852; font: 16px/1.5 system-ui, sans-serif; box-shadow: 0 20px 60px rgb(11 40 82 / 0.35); }
          dialog::backdrop { background: rgb(11 40 82 / 0.5); }
          h2 { margin: 0; font-size: 18px; }
          .amount { margin: 4px 0 16px; font-size: 30px; font-weight: 700; }
          label { display: flex; gap: 8px; align-items: center; margin: 8px 0; }
          button { width: 100%; margin-top: 10px; padding: 12px; border: 1px solid #b9c6d8; border-radius: 8px;
            background: #fff; color: inherit; font: inherit; cursor: pointer; }
          button.pay { border: 0; background: ${options.buttonColor ?? "#186aff"}; color: #fff; font-weight: 600; }
          button:disabled { opacity: 0.5; }
          button.close { border: 0; text-decoration: underline; }
          .message { margin: 16px 0 0; padding: 12px; border-radius: 8px; background: #e6f5ec; }
          .message.failed { background: #fdecec; }
          .message:empty { display: none; }
        </style>
        <dialog aria-labelledby="title">
          <h2 id="title"></h2>
          <p class="amount"></p>
          <form>
            <div class="methods"></div>
            <div class="choices"></div>
            <button type="submit" value="pay" class="pay">${say("Pay", "Payer")}</button>
            <button type="submit" value="decline">${say("Decline", "Refuser")}</button>
            <button type="submit" value="error">${say("Decline for now", "Refuser pour le moment")}</button>
          </form>
          <p class="message" role="status"></p>
          <button type="button" class="close">${say("Close", "Fermer")}</button>
        </dialog>`;
      const find = (selector) => root.querySelector(selector);
      find("h2").textContent = options.companyName ?? "";
      // The amount comes in hundredths: 1999 is shown as $19.99 in English.
      find(".amount").textContent = new Intl.NumberFormat(french ? "fr-CA" : "en-CA", {
        style: "currency",
        currency: options.currency ?? "CAD",
      }).format(options.amount / 100);

      // Without a list both methods are offered. Their order matters, as the first is chosen
      // beforehand.
      const methods = options.displayPaymentMethods?.map(nameOf) ?? ["Cards", "PayPal"];
      const methodLabels = { Cards: say("Card ending in 1111", "Carte se terminant par 1111"), PayPal: "PayPal" };
      for (const method of methods) {
        find(".methods").append(createChoice("radio", "method", methodLabels[method] ?? method, method));
      }
      // Takes the first radio button, so a given list of methods has to hold at least one entry.
      find(".methods input").checked = true;
      // Without this option the boxes do not exist, which is why the submit handler reads them
      // with `?.` and falls back to false.
      if (options.showSaveCardCheckboxes) {
        find(".choices").append(
          createChoice("checkbox", "save", say("Save this card", "Enregistrer cette carte")),
          createChoice("checkbox", "default", say("Make it my default card", "En faire ma carte par défaut")),
        );
      }

      const dialog = find("dialog");
      const form = find("form");
      // Once the host has left the page, further calls do nothing, so `onClose` runs at most once.
      const close = () => {
        if (!host.isConnected) return;
        dialog.close();
        host.remove();
        onClose?.("PAYMENT_HANDLE_NOT_CREATED", false);
      };
      // Success hides the form and leaves only the message and the close button. Failure keeps the
      // form and enables its buttons again, so that another attempt can be made.
      const showMessage = (text, failed) => {
        find(".message").textContent = text;
        find(".message").classList.toggle("failed", failed);
        form.hidden = !failed;
        for (const button of form.querySelectorAll("button")) button.disabled = false;
      };
      const instance = {
        // `||` rather than `??`, so that an empty text gets the default too; an empty message
        // would be hidden by the style sheet.
        showSuccessScreen: (text) => showMessage(text || say("Paid", "Payé"), false),
        showFailureScreen: (text) => showMessage(text || say("The payment failed", "Le paiement a échoué"), true),
        isOpen: () => host.isConnected,
        close,
      };

      // The default is prevented because a real submit would load a new page. The buttons are
      // disabled before `onResult`, so one attempt cannot be sent twice while the caller works on
      // it.
      form.onsubmit = (event) => {
        event.preventDefault();
        for (const button of form.querySelectorAll("button")) button.disabled = true;
        // With several radio buttons this is a list whose value is the checked one; with a single
        // method it is the input itself. Both have a `value`.
        const method = form.elements.method.value ?? methods[0];
        onResult(instance, null, {
          token: createToken(event.submitter?.value ?? "pay", method),
          paymentMethod: method,
          saveInstrument: form.elements.save?.checked ?? false,
          setInstrumentAsDefault: form.elements.default?.checked ?? false,
        });
      };
      find(".close").onclick = close;
      // The Escape key would close only the dialog. Going through `close` also removes the host
      // and tells the caller.
      dialog.oncancel = (event) => {
        event.preventDefault();
        close();
      };
      // `showModal` throws for a dialog outside the document, so the host is attached first.
      document.body.append(host);
      dialog.showModal();
    },
  },
};

/** The service takes names or records of names. */
function nameOf(method) {
  // A record gives its first key: `{ Cards: {} }` becomes "Cards".
  return typeof method === "string" ? method : Object.keys(method)[0];
}

/**
 * The input stands inside its label, so a click on the text toggles it and no id is needed.
 */
function createChoice(type, name, label, value = "on") {
  const element = document.createElement("label");
  const input = Object.assign(document.createElement("input"), { type, name, value });
  element.append(input, label);
  return element;
}

/**
 * The card is always the same one, matching the label "Card ending in 1111"; a PayPal token has no
 * card data, only the outcome. The random key makes each token different.
 */
function createToken(outcome, method) {
  const card = { outcome, cardBin: "411111", lastDigits: "1111", cardType: "VI", month: 12, year: 2030 };
  const content = method === "PayPal" ? { outcome } : card;
  return `local.${btoa(JSON.stringify({ ...content, key: crypto.randomUUID() }))}`;
}
