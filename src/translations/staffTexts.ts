import { addTexts } from "./translationResources";

addTexts(
  import.meta.glob<string>("./{en,fr}/{adminClients,adminFaxes,opsManager}.json", {
    eager: true,
    query: "?raw",
    import: "default",
  }),
);
