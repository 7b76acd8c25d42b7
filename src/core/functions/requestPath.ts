/** Builds a path in which every inserted value is one encoded segment: requestPath`/shortUrl/${hash}`. */
export function requestPath(texts: TemplateStringsArray, ...values: (string | number)[]): string {
  return texts.reduce((path, text, index) => path + encodeURIComponent(values[index - 1] ?? "") + text);
}
