const previewWidth = 900;

/**
 * Gives what a dropped file shows, as a data URL. A photo from a phone would make one of many megabytes and hold up
 * the page: it is drawn smaller first. What the browser cannot draw is taken as it is.
 */
export async function readPreview(file: File) {
  if (!file.type.startsWith("image/")) return readDataUrl(file);
  try {
    return await drawSmaller(file);
  } catch {
    return readDataUrl(file);
  }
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

function readDataUrl(file: File) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
