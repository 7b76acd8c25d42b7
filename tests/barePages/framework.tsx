import { setupIonicReact } from "@ionic/react";
import { createRoot } from "react-dom/client";
import { FormPage } from "./FormPage";
import "@ionic/react/css/core.css";

/** What React and the phone framework cost, without GraphQL, sign-in and texts. */
setupIonicReact({ mode: "ios" });
createRoot(document.getElementById("root")!).render(<FormPage title="Sign in" label="E-mail" />);
