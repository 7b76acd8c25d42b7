/*
 * Registers tsx so that Node can import the TypeScript preparation, runs it, then exits even if
 * something still holds the process open.
 */
import { register } from "tsx/esm/api";

register();
const { default: prepare } = await import("../tests/prepare.ts");
await prepare();
process.exit(0);
