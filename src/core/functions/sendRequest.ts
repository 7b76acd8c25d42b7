import { buildConfig } from "../config/buildConfig";
import { HttpError } from "./HttpError";

export interface Reply<Data> {
  status: number;
  data: Data;
}

/** Calls a cloud function; its path gets exactly one "/" before it. Replies that are no success become an `HttpError`. */
export async function sendRequest<Data>(path: string, request: RequestInit): Promise<Reply<Data>> {
  const response = await fetch(`${buildConfig.firebaseFunctions.url}/${path.replace(/^\/+/, "")}`, request);
  const text = await response.text();
  const data = parse(text);
  if (!response.ok) throw new HttpError(`${response.status} ${response.statusText}: ${text}`, response.status, data);
  return { status: response.status, data: data as Data };
}

/** Some functions answer with bare text. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
