/*
 * Draws a line pictogram for a dosage form. The form's code is first reduced to the name of a
 * picture, and that name picks the path data from a fixed table. The table's type demands an entry
 * for every name, so a new picture name doesn't compile until its lines are added. Strokes take
 * the current text colour, so the picture follows its surroundings.
 */
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";
import { type DosageFormPictureName, getDosageFormPicture } from "./getDosageFormPicture";

/** Lines on a canvas of 30 by 30. Those marked so are turned by an eighth, which lays them across the picture. */
const pictures: Record<DosageFormPictureName, { lines: string; isDiagonal?: boolean }> = {
  plaster: {
    lines:
      "M5 10.5h20a4.5 4.5 0 0 1 0 9H5a4.5 4.5 0 0 1 0-9zM11 10.5v9M19 10.5v9M14 14h.01M16 16h.01M16 14h.01M14 16h.01",
    isDiagonal: true,
  },
  blister: {
    lines:
      "M3 8h24v14H3zM8 12.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM13.4 12.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM19.2 12.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM24.6 12.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM8 17.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM13.4 17.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM19.2 17.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0zM24.6 17.5a1.3 1.3 0 1 1-2.6 0 1.3 1.3 0 0 1 2.6 0z",
  },
  bottle: {
    lines: "M10.5 3h9v4.5h-9zM12 7.5V10l-3 2.5V25a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2V12.5L18 10V7.5M9 15.5h12M9 21.5h12",
  },
  capsule: { lines: "M9 10h12a5 5 0 0 1 0 10H9a5 5 0 0 1 0-10zM15 10v10", isDiagonal: true },
  tube: { lines: "M4 9v12M4 10l16 2v6L4 20M20 12.5h4.5v5H20", isDiagonal: true },
  dropper: {
    lines:
      "M12 3h6v5h-6zM9.5 8h11v3.5h-11zM13 11.5v5l2 2.5 2-2.5v-5M15 21.5c1.3 1.6 2 2.6 2 3.5a2 2 0 0 1-4 0c0-.9.7-1.9 2-3.5z",
  },
  "scored-tablet": { lines: "M25.5 15a10.5 10.5 0 1 1-21 0 10.5 10.5 0 0 1 21 0zM7.6 22.4L22.4 7.6" },
  pills: {
    lines:
      "M4.6 13.4l7-7a3.6 3.6 0 0 1 5.1 5.1l-7 7a3.6 3.6 0 0 1-5.1-5.1zM8.1 9.9l5.1 5.1M27 20a6 6 0 1 1-12 0 6 6 0 0 1 12 0zM16.8 24.2l8.4-8.4",
  },
  inhaler: { lines: "M10 11V3.5h7V11M8 11h11v10h5.5v5.5H11a3 3 0 0 1-3-3z" },
  spray: {
    lines:
      "M7 13h11v12a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2zM9.5 13V9h6v4M10.5 9V5H15v4M19 6.5h.01M22 4.5h.01M22 8.5h.01M25 3h.01M25 6.5h.01M25 10h.01",
  },
  "glucose-meter": {
    lines:
      "M9 3h12a2.5 2.5 0 0 1 2.5 2.5v19A2.5 2.5 0 0 1 21 27H9a2.5 2.5 0 0 1-2.5-2.5v-19A2.5 2.5 0 0 1 9 3zM10 7h10v10H10zM15 9.2c1.3 1.6 2 2.5 2 3.4a2 2 0 0 1-4 0c0-.9.7-1.8 2-3.4zM13 22h4",
  },
  swab: { lines: "M2 15h17M21 12.3h4.3a2.7 2.7 0 0 1 0 5.4H21a2 2 0 0 1-2-2v-1.4a2 2 0 0 1 2-2z", isDiagonal: true },
  syringe: {
    lines: "M1 15h5.5M6.5 11.5h13v7h-13zM19.5 15H26M26 11.5v7M9.8 11.5v3M13 11.5v3M16.2 11.5v3",
    isDiagonal: true,
  },
};

/** Stands for a medication without a photo. */
export function DosageFormPicture({ form, ...attributes }: SvgIconProps & { form?: string | null }) {
  // The form may be missing or null; it is handed on as it is, and getDosageFormPicture settles
  // which picture then stands in.
  const { lines, isDiagonal } = pictures[getDosageFormPicture(form)];

  // The caller's attributes come after the defaults and can override them. A width and height of
  // 80 enlarge the picture without touching the paths, since the viewBox stays at 30 by 30. The
  // turn is counterclockwise around the centre (15, 15), so the drawing stays in the middle: a
  // point at (25, 15) ends up near (22.1, 7.9). The paths of diagonal pictures are therefore
  // written lying flat.
  return (
    <SvgIcon width={30} height={30} viewBox="0 0 30 30" {...attributes}>
      <path
        d={lines}
        transform={isDiagonal ? "rotate(-45 15 15)" : undefined}
        stroke="currentColor"
        strokeWidth="1.6"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </SvgIcon>
  );
}
