interface Named {
  first_name?: string | null;
  last_name?: string | null;
  email?: string | null;
}

/** Whether each typed word is a whole one of somebody's name or e-mail address, as the searches see it: not "Marie" in "Marie-Ève". */
export function isNamedAsTyped({ first_name, last_name, email }: Named, search: string) {
  const words = toWords([first_name, last_name, email].join(" "));
  return toWords(search).every((word) => words.includes(word));
}

function toWords(text: string) {
  const plain = text.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();
  return plain.split(/\s+/).filter(Boolean);
}
