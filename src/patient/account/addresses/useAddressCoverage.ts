import { useFunctionsApi } from "@/core/functions/useFunctionsApi";

/** `isAddressCovered` asks whether the pharmacy delivers to a postcode. */
export function useAddressCoverage() {
  const { functionsApiClient } = useFunctionsApi();
  const isAddressCovered = async (postcode: string) => {
    const { data } = await functionsApiClient.post("/patientHttp/isAddressCovered", { postcode });
    return Boolean(data);
  };
  return { isAddressCovered };
}
