import { setupIonicReact } from "@ionic/react";

// Imported by whatever stands at the top of the framework's widgets on a page. It takes the options that the application
// left on the window at its start.
setupIonicReact();
