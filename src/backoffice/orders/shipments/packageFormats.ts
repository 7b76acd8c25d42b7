/** Centimetres as they are typed. */
export interface PackageDimensions {
  length_in_cm: string;
  width_in_cm: string;
  height_in_cm: string;
}

/** What the pharmacy packs in. The first one is the usual one; the last one is measured by hand. */
export const packageFormats = {
  smallEnvelope: measure(25, 13, 3),
  largeEnvelope: measure(27, 21, 3),
  smallBox: measure(22, 15, 10),
  mediumBox: measure(22, 22, 15),
  largeBox: measure(22, 22, 22),
  custom: undefined,
};
export type PackageFormat = keyof typeof packageFormats;

function measure(length: number, width: number, height: number): PackageDimensions {
  return { length_in_cm: `${length}`, width_in_cm: `${width}`, height_in_cm: `${height}` };
}
