/*
 * Builds the Ionic animation between two pages. Going forward, the entering page alone fades in
 * while it grows and rises into place over 150 ms; in any other direction it fades in over 225 ms
 * while the leaving page shrinks and sinks by 20px.
 */
import { type AnimationBuilder, createAnimation } from "@ionic/react";

const away = "scale(0.95) translateY(20px)";
const inPlace = "scale(1) translateY(0)";

/** How pages come and go on a wide screen. */
export const pageTransition: AnimationBuilder = (_, { enteringEl, leavingEl, direction }) => {
  // Ionic keeps an entering page invisible through this class, so it has to go before the fade can
  // be seen.
  const entering = createAnimation().addElement(enteringEl).beforeRemoveClass("ion-page-invisible");
  if (direction === "forward") {
    return entering.duration(150).easing("ease-out").fromTo("opacity", "0", "1").fromTo("transform", away, inPlace);
  }
  entering.duration(225).easing("ease-in").fromTo("opacity", "0", "1");
  const leaving = createAnimation()
    .addElement(leavingEl ?? [])
    .duration(150)
    .easing("ease-in")
    .fromTo("opacity", "1", "0")
    .fromTo("transform", inPlace, away);
  // There may be no leaving page, and then the entering one is animated alone.
  return createAnimation().addAnimation(leavingEl ? [entering, leaving] : [entering]);
};
