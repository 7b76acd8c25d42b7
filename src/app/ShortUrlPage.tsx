import { useEffect } from "react";
import { useParams } from "react-router-dom";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { fail } from "@/core/utilities/fail";
import { Loader } from "@/kit/feedback/Loader";

/** Goes on to the long address behind a short link, or to the start when there is none. */
export function ShortUrlPage() {
  const { hash = "" } = useParams();
  const { functionsApiClient } = useFunctionsApi();

  useEffect(() => {
    let isLeft = false;
    const findAddress = async () => {
      const { data } = await functionsApiClient.get<string>(requestPath`/shortUrl/${hash}`);
      return data || fail("Failed to fetch long url");
    };
    void findAddress()
      .catch(() => "/")
      .then((address) => !isLeft && window.location.replace(address));
    return () => {
      isLeft = true;
    };
  }, [hash, functionsApiClient]);

  return <Loader />;
}
