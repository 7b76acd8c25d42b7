/*
 * Shows the signed-in patient's name, followed by a live query on their uid, and a link to log
 * out. Where the query finds no patient, the uid stands in for the name.
 */
import { Link } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { fail } from "@/core/utilities/fail";
import { formatName } from "@/core/utilities/formatName";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Loader } from "@/kit/feedback/Loader";
import { MyNameDocument } from "./NamePage.generated";

export function NamePage() {
  const { authState } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const { uid } = authState.status === "in" ? authState.user : fail("Nobody is signed in");
  const { data, error } = useLiveQuery(MyNameDocument, { variables: { uid } });

  // An error counts only while there is no data: a name that has arrived stays on the page when a
  // later update fails.
  if (!data && error) throw error;
  if (!data) return <Loader />;
  return (
    <main>
      <h1>{data.patient_by_pk ? formatName(data.patient_by_pk) : uid}</h1>
      <Link to={getRouteByName("logout").path}>Log out</Link>
    </main>
  );
}
