const previewWidth = 900;

/** How the files begin that every browser opens. Their names tell nothing. A PDF may have a little before its mark. */
const beginnings = { image: /^(\xff\xd8\xff|\x89PNG|GIF8|RIFF.{4}WEBP)/s, pdf: /%PDF-/ };

/**
 * Gives what a dropped file shows, as a data URL, and fails for one that can't be opened. A photo from a phone would make
 * one of many megabytes and hold up the page: it is drawn smaller first.
 */
export async function readPreview(file: File, type: "image" | "pdf") {
  const start = new Uint8Array(await file.slice(0, 1024).arrayBuffer());
  if (!beginnings[type].test(String.fromCharCode(...start))) throw new Error(`This is no ${type}`);
  if (type === "pdf") return readDataUrl(file);
  return drawSmaller(file).catch(() => drawWhole(file));
}

async function drawSmaller(file: File) {
  const picture = await createImageBitmap(file, { resizeWidth: previewWidth, resizeQuality: "medium" });
  const canvas = document.createElement("canvas");
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = canvas.getContext("2d")!;
  context.fillStyle = "white";
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0);
  picture.close();
  return canvas.toDataURL("image/jpeg", 0.8);
}

/** For older browsers, which can't make it smaller. */
async function drawWhole(file: File) {
  const image = new Image();
  image.src = await readDataUrl(file);
  await image.decode();
  return image.src;
}

function readDataUrl(file: File) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
