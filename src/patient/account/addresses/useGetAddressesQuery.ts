import { useQuery } from "@apollo/client/react";
import {
  GetAddressesDocument,
  type GetAddressesQuery,
  type GetAddressesQueryVariables,
} from "./GetAddresses.generated";

/** The delivery addresses of a patient, the newest first. */
export function useGetAddressesQuery(options: useQuery.Options<GetAddressesQuery, GetAddressesQueryVariables>) {
  return useQuery(GetAddressesDocument, options);
}
