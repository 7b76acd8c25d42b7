import { addTexts } from "./translationResources";

// Staff's words about orders. Patients read some of them on invoices and while they pay: what shows these imports this file.
addTexts(import.meta.glob<string>("./{en,fr}/adminOrders.json", { eager: true, query: "?raw", import: "default" }));
