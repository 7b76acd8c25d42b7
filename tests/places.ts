/*
 * Paths that tests share, built from the folder above this.
 */
import { join } from "node:path";

export const root = join(import.meta.dirname, "..");
export const testBuild = join(root, ".orpix/test/build");
export const seedFile = join(root, ".orpix/test/seeds.tar");
