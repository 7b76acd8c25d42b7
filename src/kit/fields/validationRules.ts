/** Each rule answers true to pass, or a code that `translateFormErrors` turns into a text. */

/** A text must hold more than blanks; any other value must be there. */
export const requiredRule = {
  validate: (value: unknown) => {
    if (typeof value === "string") return value.trim() !== "" || "required";
    return (value ?? false) !== false || "required";
  },
};

/** For a `DateOfBirthField` that may stay empty: half a date would be left out without a word. */
export const wholeDateRule = {
  validate: (value: unknown) => value !== "" || "required",
};

export const requiredTruthyRule = {
  validate: (value: unknown) => Boolean(value) || "required",
};
