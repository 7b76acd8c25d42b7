// The hosted card fields: each input stands in a frame of its own, and a token is all that leaves them.
window.paysafe = {
  ...window.paysafe,
  fields: {
    // Reports the outcome through `onReady`: the instance and null once all frames are ready, or
    // null and the error as soon as one container is missing. Fields that `options.fields` leaves
    // out are not drawn.
    setup(_publicKey, options, onReady) {
      const names = ["cardNumber", "expiryDate", "cvv"].filter((name) => options.fields[name]);
      const fields = {};
      // Set only when all frames have loaded; `tell` reads it at the moment of an event, so
      // listeners get the finished instance.
      let instance;
      const drawn = names.map((name) => {
        const { selector, placeholder = "" } = options.fields[name];
        const container = document.querySelector(selector);
        if (!container) return Promise.reject({ code: "9013", displayMessage: `No element matches ${selector}` });
        const listeners = {};
        const frame = document.createElement("iframe");
        frame.title = labels[name];
        frame.style.cssText = "display:block;width:100%;height:100%;border:0";
        const tell = (type, data = {}) => {
          for (const listener of listeners[type] ?? []) listener(instance, { type, data, target: fields[name] });
        };
        return new Promise((resolve) => {
          // The handler has to be in place before the frame is attached below, because an empty
          // frame can load at the moment it enters the page, and it has no document before that.
          frame.onload = () => {
            const input = createInput(frame.contentDocument, name, placeholder, options.style);
            fields[name] = {
              on: (types, listener) => {
                for (const type of types.split(" ")) listeners[type] = [...(listeners[type] ?? []), listener];
              },
              isEmpty: () => input.value === "",
              isValid: () => isValid(name, input.value),
              input,
            };
            input.onfocus = () => tell("Focus");
            input.onblur = () => tell("Blur");
            input.oninput = () => {
              // The cleaned text goes back first, so that emptiness and brand are judged on what
              // stays: a lone letter becomes "" and counts as empty. Setting the value from code
              // fires no further input event.
              input.value = formats[name](input.value);
              const isEmpty = input.value === "";
              tell(
                "FieldValueChange",
                name === "cardNumber" ? { isEmpty, cardBrand: brandOf(input.value).name } : { isEmpty },
              );
            };
            resolve();
          };
          container.replaceChildren(frame);
        });
      });
      // The failure handler is the second argument of `then`, so an error thrown inside `onReady`
      // does not call `onReady` again.
      Promise.all(drawn).then(
        () => {
          // `tokenize` below throws at once; the async wrapper turns that into a rejected promise
          // for the caller.
          instance = { fields, show: async () => ({ card: {} }), tokenize: async () => ({ token: tokenize(fields) }) };
          onReady(instance, null);
        },
        (error) => onReady(null, error),
      );
    },
  },
};

const labels = { cardNumber: "Card number", expiryDate: "Expiry date", cvv: "Security code" };
/** The names that the payment service gives the fields in its errors. */
const errorNames = { cardNumber: "card number", expiryDate: "expiry date", cvv: "cvv" };

/**
 * Each format strips its own separators before it sets them again, so it can run on its own result
 * at every keystroke.
 */
const formats = {
  // "41111" becomes "4111 1". The lookahead sets a space only when another digit follows, so no
  // space is left at the end to hinder deleting.
  cardNumber: (text) =>
    text
      .replace(/\D/g, "")
      .slice(0, 19)
      .replace(/(\d{4})(?=\d)/g, "$1 "),
  // "12" stays as it is, and "1226" becomes "12 / 26". `tokenize` splits at exactly this
  // separator.
  expiryDate: (text) =>
    text
      .replace(/\D/g, "")
      .slice(0, 4)
      .replace(/^(\d\d)(\d)/, "$1 / $2"),
  cvv: (text) => text.replace(/\D/g, "").slice(0, 4),
};

function createInput(page, name, placeholder, style = {}) {
  // The keys of `style` serve as selectors without their "#", and camel case becomes CSS:
  // `fontSize` gives `font-size`. These rules stand last in the sheet, so they win over equal
  // defaults.
  const rules = Object.entries(style).map(([selector, values]) => {
    const lines = Object.entries(values).map(
      ([property, value]) => `${property.replace(/[A-Z]/g, "-$&").toLowerCase()}:${value}`,
    );
    return `${selector.replace("#", "")}{${lines.join(";")}}`;
  });
  const sheet = page.createElement("style");
  sheet.textContent = `body{margin:0}input{box-sizing:border-box;width:100%;height:100vh;border:0;outline:0;background:none;font:14px sans-serif}${rules.join("")}`;
  const input = page.createElement("input");
  Object.assign(input, { placeholder, inputMode: "numeric", ariaLabel: labels[name], autocomplete: "off" });
  page.head.append(sheet);
  page.body.append(input);
  return input;
}

/**
 * Looks at the first two digits at most, so it takes the number with or without spaces. Whatever
 * matches no prefix, even empty text, falls to the last line.
 */
function brandOf(number) {
  if (/^4/.test(number)) return { name: "Visa", type: "VI" };
  if (/^(5[1-5]|2[2-7])/.test(number)) return { name: "MasterCard", type: "MC" };
  if (/^3[47]/.test(number)) return { name: "American Express", type: "AM" };
  return { name: "Discover", type: "DI" };
}

function isValid(name, text) {
  const digits = text.replace(/\D/g, "");
  if (name === "cardNumber") return digits.length >= 13 && passesCheckDigit(digits);
  if (name === "cvv") return digits.length >= 3;
  const month = Number(digits.slice(0, 2));
  // Months count from 0 here, so the plain month number means the first day of the next month: "12
  // / 26" gives 1 January 2027, and the card holds through all of December.
  const end = new Date(2000 + Number(digits.slice(2)), month, 1);
  return digits.length === 4 && month >= 1 && month <= 12 && end > new Date();
}

/**
 * The Luhn check: from the right, every second digit is doubled, and a result over 9 loses 9. For
 * 4111111111111111 that is 8 ones, 7 twos and an 8, together 30, which divides by 10.
 */
function passesCheckDigit(digits) {
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0;
}

/**
 * Gathers all invalid fields into one error instead of stopping at the first, and names them as in
 * `errorNames`.
 */
function tokenize(fields) {
  const wrong = Object.keys(fields).filter((name) => !fields[name].isValid());
  if (wrong.length > 0) {
    throw {
      code: "9003",
      displayMessage: "Please check the card",
      message: "Please check the card",
      fieldErrors: wrong.map((name) => ({ field: errorNames[name], message: `Invalid ${errorNames[name]}` })),
    };
  }
  const number = fields.cardNumber.input.value.replace(/\D/g, "");
  // The check above has made sure of four digits, so the split gives two numbers: "12 / 26"
  // becomes 12 and 26, and the year 2026.
  const [month, year] = fields.expiryDate.input.value.split(" / ").map(Number);
  const card = {
    cardBin: number.slice(0, 6),
    lastDigits: number.slice(-4),
    cardType: brandOf(number).type,
    month,
    year: 2000 + year,
  };
  // `btoa` takes only Latin-1 characters, which these digits and fixed codes keep to. The random
  // key makes two tokens of the same card differ.
  return `local.${btoa(JSON.stringify({ ...card, key: crypto.randomUUID() }))}`;
}
