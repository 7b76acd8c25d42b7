/** Provinces and territories, as addresses store them. Their names stand under "addresses:provinces". */
export const provinces = ["AB", "BC", "MB", "NB", "NL", "NS", "NT", "NU", "ON", "PE", "QC", "SK", "YT"] as const;
