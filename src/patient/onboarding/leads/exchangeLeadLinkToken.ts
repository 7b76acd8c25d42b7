import type { FunctionsApiClient } from "@/core/functions/createFunctionsApi";

/** Links carry a token that lasts for weeks; the sign-in service wants one made for the moment. */
export async function exchangeLeadLinkToken(token: string, functionsApiClient: FunctionsApiClient) {
  const { data } = await functionsApiClient.post<{ token?: string }>("/auth/jwt/verify", { token });
  if (!data.token) throw new Error("invalid long lived token");
  return data.token;
}
