/** Where whoever asked for the prices finds them, in their own language. */
export function getPublicQuoteAddress({ language, path }: { language: string; path: string }) {
  return (language === "fr" ? "/fr/demande-de-prix" : "/price-request") + path;
}
