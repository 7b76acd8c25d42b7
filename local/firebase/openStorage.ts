/*
 * Answers the storage client's HTTP calls: download, describe, change, delete and upload. `answer`
 * sorts them by method and path, and `requireRight` decides from the claims of the caller and the
 * records in the database. An upload in one request goes through `readParts` straight to `finish`;
 * a resumable one waits in `uploads` while `continueUpload` gathers its parts, and reaches `files`
 * only when `finish` has checked the right once more.
 */
import { randomUUID } from "node:crypto";
import type { BackEnd } from "../backEnd";
import { type Answer, type Call, type Door, openDoor, Refusal, readJson } from "../door";
import { verifySession } from "../verifySession";
import { isInFolderOf } from "./isInFolderOf";
import { projectId } from "./localProject";
import type { StoredFile } from "./StoredFiles";
import type { IdTokenClaims } from "./signIn";
import { getRole } from "./tenantClaims";

/**
 * 52,428,800 bytes. `continueUpload` holds the sum of the parts against it, and a file of exactly
 * this size passes.
 */
const largestFile = 50 * 1024 ** 2;
/** A simple upload describes the file beside its bytes. */
const longestUpload = largestFile + 100_000;

/**
 * Comes from the client as JSON and is not checked on arrival, hence the test of the name's type
 * in `startUpload`.
 */
interface Resource {
  name?: string;
  contentType?: string;
  metadata?: Record<string, string>;
}

type Reader = IdTokenClaims | undefined;

/**
 * What has to be remembered between the requests of a resumable upload. The sender is identified
 * once, at the start; `received` keeps the parts in the order they came.
 */
interface Upload {
  path: string;
  sender: Reader;
  resource: Resource;
  received: Buffer[];
}

type StorageBackEnd = Pick<BackEnd, "ports" | "traffic" | "signIn" | "database" | "files">;

/** Cloud Storage, as far as the official client library uses it for photos and documents. */
export async function openStorage(backEnd: StorageBackEnd): Promise<Door> {
  const { files } = backEnd;
  // Must exist before the door opens, as calls may come from then on. An entry goes when its
  // upload is finished, cancelled or too large, or after an hour.
  const uploads = new Map<string, Upload>();

  const door = await openDoor("storage", backEnd.ports.storage, backEnd.traffic, answer, longestUpload);
  // With port 0 the real port is known only now; whoever shares `ports` reads it there.
  backEnd.ports.storage = door.port;

  async function answer(call: Call): Promise<Answer> {
    // /v0/b/<bucket>/o[/<path>]
    const [, , bucket = projectId, kind, path] = call.segments;
    if (kind !== "o") throw new Refusal(404, "404", "Not found");

    if (call.method === "POST" && path === undefined) {
      const uploadId = call.query.get("upload_id");
      if (uploadId) return continueUpload(call, bucket, uploadId);
      return startUpload(call, bucket);
    }
    if (path === undefined) throw new Refusal(404, "404", "Not found");

    const known = files.find(path);
    // Whatever is not a GET counts as writing.
    const right = call.method === "GET" ? "read" : "write";
    // A download link opens the file to whoever has it, and no more than that.
    const hasLink = known !== undefined && call.query.get("token") === known.token;
    // Comes before the search for a missing file, so those without the right get the same 403
    // whether the file exists or not.
    if (right === "write" || !hasLink) await requireRight(backEnd, await identify(call), path, right);
    // A demo file is looked for only after the right was checked: a link can't open it before it
    // is known, as there is no token to compare.
    const file = known ?? (await files.adoptDemoFile(path));
    if (!file) throw new Refusal(404, "404", "There is no such file");

    if (call.method === "DELETE") {
      await files.remove(file);
      return { status: 204 };
    }
    if (call.method === "PATCH") {
      // What the request leaves out keeps its value: `{"contentType": "text/html"}` hands the old
      // custom metadata on. A null is not replaced, since defaults stand in for undefined alone.
      const { contentType = file.contentType, metadata = file.custom } = call.json<Resource>();
      await files.update(file, { contentType, custom: metadata });
    }
    // A PATCH ends here as well, with the changed description.
    if (call.query.get("alt") !== "media") return { body: describe(file, bucket) };
    // The database's folder may have been put back without its photos.
    const content = await files.read(file).catch((error) => {
      throw error.code === "ENOENT" ? new Refusal(404, "404", "There is no such file") : error;
    });
    // No shared cache may keep the file, and a browser's copy is stale at once, so a new type
    // shows on the next fetch.
    return { body: content, headers: { ...describeContent(file), "cache-control": "private, max-age=0" } };
  }

  function identify({ headers }: Call): Promise<Reader> {
    return verifySession(backEnd, (headers.authorization ?? "").replace(/^(Firebase|Bearer) /, ""));
  }

  // A simple upload brings everything at once and is checked in `finish`. A resumable one is
  // checked here too, before the client sends any bytes.
  async function startUpload(call: Call, bucket: string): Promise<Answer> {
    const isResumable = call.headers["x-goog-upload-protocol"] === "resumable";
    const parts = isResumable ? undefined : readParts(call);
    const resource: Resource = parts?.resource ?? call.json<Resource>();
    // The name in the address wins over the one in the description.
    const path = call.query.get("name") ?? resource.name;
    if (!path || typeof path !== "string") throw new Refusal(400, "400", "The file has no name");
    const sender = await identify(call);
    if (parts) return finish({ path, sender, resource, received: [parts.content] }, bucket);
    await requireRight(backEnd, sender, path, "write");

    const uploadId = randomUUID();
    uploads.set(uploadId, { path, sender, resource, received: [] });
    // One that lost its connection doesn't stay for ever.
    setTimeout(() => uploads.delete(uploadId), 60 * 60 * 1000).unref();
    // Built from the host and path of this call, so the next POST reaches the same door and
    // `answer` passes it to `continueUpload` for its `upload_id`.
    const address = `http://${call.headers.host}${call.path}?upload_id=${uploadId}`;
    return { body: "", headers: { "x-goog-upload-status": "active", "x-goog-upload-url": address } };
  }

  async function continueUpload(call: Call, bucket: string, uploadId: string): Promise<Answer> {
    const upload = uploads.get(uploadId);
    if (!upload) throw new Refusal(404, "404", "There is no such upload");
    // One header may hold two commands: "upload, finalize" adds the last part and then finishes.
    const command = String(call.headers["x-goog-upload-command"]);
    if (command.includes("upload")) upload.received.push(call.body);
    const size = upload.received.reduce((sum, part) => sum + part.length, 0);
    if (size > largestFile) {
      uploads.delete(uploadId);
      throw new Refusal(413, "413", "The file is too large");
    }
    if (command.includes("cancel")) uploads.delete(uploadId);
    if (command.includes("finalize")) {
      // Removed before the wait for `finish`, so a second "finalize" meanwhile finds nothing, and
      // a refused upload leaves nothing behind.
      uploads.delete(uploadId);
      const answer = await finish(upload, bucket);
      return { ...answer, headers: { "x-goog-upload-status": "final" } };
    }
    // A command that only asks for the state ends here too; the size tells the client where to go
    // on.
    return { body: "", headers: { "x-goog-upload-status": "active", "x-goog-upload-size-received": String(size) } };
  }

  async function finish({ path, sender, resource, received }: Upload, bucket: string): Promise<Answer> {
    // The file may have come on record since the upload began.
    await requireRight(backEnd, sender, path, "write");
    const type = resource.contentType ?? "application/octet-stream";
    return { body: describe(await files.write(path, Buffer.concat(received), type, resource.metadata), bucket) };
  }

  return door;
}

/**
 * Compared as a whole, so "image/png; x=1" is saved, not shown. SVG is not on the list: it can
 * carry scripts.
 */
const shownTypes = ["image/jpeg", "image/png", "image/gif", "image/webp", "image/heic", "application/pdf"];

/** A browser opens pictures and documents. Anything else may be a page that acts in the reader's name: it is saved. */
function describeContent({ contentType }: StoredFile): Record<string, string> {
  if (shownTypes.includes(contentType)) return { "content-type": contentType };
  return { "content-type": "application/octet-stream", "content-disposition": "attachment" };
}

/**
 * Staff have everything. Others write below their own uid what is on no record yet: staff may have accepted a photo that is.
 * Patients read what their records name; whoever has only opened a lead's link may not.
 */
async function requireRight({ database }: StorageBackEnd, claims: Reader, path: string, right: "read" | "write") {
  const role = getRole(claims);
  if (role === "admin") return;
  if (claims) {
    // Gives one row, as it selects from no table. `is_on_record` gets the path alone: a record of
    // anybody counts.
    const [file] = await database.query<{ isOnRecord: boolean; isReadable: boolean }>(
      `select is_on_record($2) as "isOnRecord", may_read_file($1, $2) as "isReadable"`,
      [claims.uid, path],
    );
    // For Mia's own "mia/x/4" this allows reading and writing. Once a record names the file, only
    // the next line can help her, and that one only for reading.
    if (!file?.isOnRecord && isInFolderOf(claims.uid, path)) return;
    if (file?.isReadable && role === "patient" && right === "read") return;
  }
  throw new Refusal(403, "403", "No right to this file");
}

/** A simple upload: the file's description as JSON, then its bytes. */
function readParts({ headers, body }: Call): { resource: Resource; content: Buffer } {
  const boundary = headers["content-type"]?.match(/boundary=([^;]+)/)?.[1];
  if (!boundary) throw new Refusal(400, "400", "The upload has no parts");
  const blank = "\r\n\r\n";
  // The first blank line ends the headers of the first part; the description runs to the next
  // boundary, and the blank line after that starts the content.
  const descriptionStart = body.indexOf(blank) + blank.length;
  const descriptionEnd = body.indexOf(`\r\n--${boundary}`, descriptionStart);
  const contentStart = body.indexOf(blank, descriptionEnd) + blank.length;
  // Searched from the end, so the same bytes within the content don't cut it short.
  const contentEnd = body.lastIndexOf(`\r\n--${boundary}--`);
  // `Buffer.from` copies the content; `subarray` alone would keep the whole request in memory with
  // it.
  return {
    resource: readJson(body.subarray(descriptionStart, descriptionEnd)),
    content: Buffer.from(body.subarray(contentStart, contentEnd)),
  };
}

/**
 * The shape the client library expects: the size as a string, and the token from which
 * `getDownloadURL` builds its address.
 */
function describe(file: StoredFile, bucket: string) {
  return {
    name: file.path,
    bucket,
    generation: "1",
    metageneration: "1",
    contentType: file.contentType,
    size: String(file.size),
    timeCreated: file.created,
    updated: file.updated,
    downloadTokens: file.token,
    metadata: file.custom,
  };
}
