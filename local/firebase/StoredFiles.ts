import { createHash, randomUUID } from "node:crypto";
import { mkdir, readFile, rm, writeFile } from "node:fs/promises";
import { basename, join } from "node:path";
import { requireRoom } from "../diskRoom";
import { keepFile } from "./keepFile";

export interface StoredFile {
  path: string;
  contentType: string;
  size: number;
  /** Opens the file without a sign-in, as part of its download address. */
  token: string;
  created: string;
  updated: string;
  custom?: Record<string, string>;
}

/** Pictures and documents that the demo people have "uploaded": any path ending in one of these names finds it. */
const demoFiles = join(import.meta.dirname, "../seed/files");
const demoTypes: Record<string, string> = { pdf: "application/pdf", jpg: "image/jpeg", png: "image/png" };

/** The files of the pharmacy, in a folder when there is one, else in memory. */
export class StoredFiles {
  private files = new Map<string, StoredFile>();
  private contents = new Map<string, Buffer>();
  private index;

  constructor(private folder?: string) {
    this.index = folder ? keepFile(folder, "files.json", () => [...this.files.values()]) : undefined;
  }

  async open() {
    const known = await this.index?.read();
    for (const file of known ?? []) this.files.set(file.path, file);
    if (!known) await this.index?.write();
  }

  listFolder(uid: string): string[] {
    return [...this.files.keys()].filter((path) => path.startsWith(`${uid}/`));
  }

  find(path: string): StoredFile | undefined {
    return this.files.get(path);
  }

  /** Makes a file of the demo's people, whose records name it, once somebody who may see it asks. */
  async adoptDemoFile(path: string) {
    const name = basename(path);
    const content = await readFile(join(demoFiles, name)).catch(() => undefined);
    return content && this.write(path, content, demoTypes[name.split(".").pop() ?? ""] ?? "application/octet-stream");
  }

  async read({ path }: StoredFile): Promise<Buffer> {
    return this.folder ? readFile(this.getPlace(path)) : (this.contents.get(path) ?? Buffer.alloc(0));
  }

  async write(path: string, content: Buffer, contentType: string, custom?: Record<string, string>) {
    const now = new Date().toISOString();
    const file = { path, contentType, size: content.length, token: randomUUID(), created: now, updated: now, custom };
    if (this.folder) {
      await mkdir(this.folder, { recursive: true });
      requireRoom(this.folder, content.length);
      await writeFile(this.getPlace(path), content);
    } else {
      this.contents.set(path, content);
    }
    this.files.set(path, file);
    await this.index?.write();
    return file;
  }

  async update(file: StoredFile, changes: Partial<StoredFile>) {
    Object.assign(file, changes, { updated: new Date().toISOString() });
    await this.index?.write();
  }

  async remove({ path }: StoredFile) {
    this.files.delete(path);
    this.contents.delete(path);
    if (this.folder) await rm(this.getPlace(path), { force: true });
    await this.index?.write();
  }

  async close() {
    await this.index?.close();
  }

  /** Paths hold times and names from outside: on disk a file is called by their hash. */
  private getPlace(path: string) {
    return join(this.folder ?? "", createHash("sha1").update(path).digest("hex"));
  }
}
