import { downloadZip } from "client-zip";
import { type FirebaseStorage, getDownloadURL, getMetadata, ref } from "firebase/storage";
import { saveFile } from "@/kit/links/saveFile";

/** Puts stored documents into one archive and hands it to the browser. */
export async function saveDocuments(storage: FirebaseStorage, paths: readonly string[], fileName: string) {
  const files = await Promise.all(
    paths.map(async (path) => {
      const file = ref(storage, path);
      const [{ name }, address] = await Promise.all([getMetadata(file), getDownloadURL(file)]);
      const answer = await fetch(address);
      if (!answer.ok) throw new Error(`${answer.status} for an invoice document`);
      return { name, input: await answer.arrayBuffer() };
    }),
  );
  saveFile(await downloadZip(nameApart(files)).blob(), fileName);
}

/** Two documents of one name would overwrite each other when they are unpacked. */
function nameApart<File extends { name: string }>(files: readonly File[]): File[] {
  const taken = new Set<string>();
  return files.map((file) => {
    const [, stem = file.name, ending = ""] = /^(.*?)(\.[^.]*)?$/.exec(file.name) ?? [];
    let { name } = file;
    for (let number = 2; taken.has(name); number++) name = `${stem} (${number})${ending}`;
    taken.add(name);
    return { ...file, name };
  });
}
