/** Hands a file to the browser to keep. */
export function saveFile(file: Blob, name: string) {
  const link = document.createElement("a");
  link.href = createTemporaryUrl(file);
  link.download = name;
  link.click();
}

/** An address for as long as a browser may need to open it. */
export function createTemporaryUrl(file: Blob) {
  const url = URL.createObjectURL(file);
  setTimeout(() => URL.revokeObjectURL(url), 60_000);
  return url;
}
