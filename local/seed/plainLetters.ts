/** A name as e-mail addresses and numbers have it: without accents, spaces and signs. */
export function plainLetters(name: string) {
  return name.normalize("NFD").replace(/[^A-Za-z]/g, "");
}
