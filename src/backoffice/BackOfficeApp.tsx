import { Link } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { formatName } from "@/core/utilities/formatName";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Loader } from "@/kit/feedback/Loader";
import { NewestPatientsDocument } from "./BackOfficeApp.generated";

export default function BackOfficeApp() {
  const { isAdmin } = useAuth();
  return isAdmin ? <NewestPatients /> : <RouteRedirect to="landing" />;
}

function NewestPatients() {
  const { getRouteByName } = useLocalizedRoutes();
  const { data, error } = useLiveQuery(NewestPatientsDocument, {});

  if (!data && error) throw error;
  if (!data) return <Loader />;
  return (
    <main>
      <h1>Clients</h1>
      <ul>
        {data.patient.map((patient) => (
          <li key={patient.uid}>{formatName(patient)}</li>
        ))}
      </ul>
      <Link to={getRouteByName("logout").path}>Log out</Link>
    </main>
  );
}
