/** Milliseconds to read the thanks that the questionnaire ends with. */
export const timeForThanks = 3000;
