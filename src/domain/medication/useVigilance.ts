/*
 * Downloads product photos and printable sheets by DIN and hands them over as files. Each download
 * first needs a bearer token: the stored one while it lasts, else a new one from the functions
 * API, which is stored for later calls. Downloads that start together without a stored token wait
 * for the same request.
 */
import { buildConfig } from "@/core/config/buildConfig";
import type { FunctionsApiClient } from "@/core/functions/createFunctionsApi";
import { HttpError } from "@/core/functions/HttpError";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { getLanguage } from "@/core/translation/getLanguage";
import { isRecord, isText } from "@/core/utilities/checks";
import { vigilanceToken } from "./vigilanceToken";

const VigilanceEndpoint = {
  RxPhotos: "/service/photo/vigilance",
  RxCard: "/service/print",
} as const;

/** The drug-information service: photos of products and the sheets that explain them. */
export function useVigilance() {
  const { functionsApiClient } = useFunctionsApi();

  const fetchFile = async (path: string, name: string, request: RequestInit = {}) => {
    const token = await getToken(functionsApiClient);
    const response = await fetch(`${buildConfig.vigilance.baseUrl}${path}`, {
      ...request,
      credentials: "include",
      headers: { ...request.headers, Authorization: `Bearer ${token}` },
    });
    // `fetch` also resolves for a 404 or 500; without this check the error page would become the
    // file.
    if (!response.ok) throw new HttpError(`${response.status} ${response.statusText}`, response.status, undefined);
    const content = await response.blob();
    // A name ending in ".pdf" settles the type; the photos' names have no extension, so they keep
    // the type of the answer.
    return new File([content], name, { type: name.endsWith(".pdf") ? "application/pdf" : content.type });
  };

  return {
    /** The medication sheet, to print. */
    getCardByDin: (din: string) =>
      fetchFile(VigilanceEndpoint.RxCard, `${din}.pdf`, {
        method: "POST",
        headers: { "Content-Type": "application/json" },
        body: JSON.stringify({ module: "printflt", parameters: { din, type: "rx", lang: getLanguage() } }),
      }),

    /** The photo of the whole product. */
    getImageByDin: (din: string, variant?: string) =>
      fetchFile(
        VigilanceEndpoint.RxPhotos + (variant ? requestPath`/din/${variant}/${din}` : requestPath`/din/${din}`),
        `MedicationPhoto${din}`,
      ),

    /** The lighter photo of one unit, for lists. */
    getImageByDinSimple: (din: string) =>
      fetchFile(VigilanceEndpoint.RxPhotos + requestPath`/${din}/unit/fallback`, `MedicationPhoto${din}`),
  };
}

const isTokenAnswer = isRecord({ token: isText });

let requestedToken: Promise<string> | undefined;

/** A page full of photos asks for one token. */
async function getToken(client: FunctionsApiClient) {
  const stored = vigilanceToken.read();
  if (stored) return stored;
  // Ten photos that ask at once send one request. `finally` clears it after a failure too, so the
  // next call asks again instead of getting the old rejection.
  requestedToken ??= requestToken(client).finally(() => {
    requestedToken = undefined;
  });
  return requestedToken;
}

async function requestToken(client: FunctionsApiClient) {
  const { token } = isTokenAnswer((await client.get("/patientHttp/vigilance/web/authToken")).data);
  // Written before the shared promise is cleared, so that whoever asks afterwards finds it stored.
  vigilanceToken.write(token);
  return token;
}
