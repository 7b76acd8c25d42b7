/*
 * Shows the logos, illustrations and icons of the kit without any state. The named icons come from
 * a list kept by hand, while the pictures are taken from everything their module exports, so a new
 * picture turns up here by itself.
 */
import { ClearCircleIcon } from "@/kit/icons/ClearCircleIcon";
import { type IconName, NamedIcon } from "@/kit/icons/NamedIcon";
import { PlaceCardClearIcon } from "@/kit/icons/PlaceCardClearIcon";
import * as pictures from "@/kit/icons/pictures";
import { RadioEmptyIcon } from "@/kit/icons/RadioEmptyIcon";
import { RadioSelectedIcon } from "@/kit/icons/RadioSelectedIcon";
import { CompactLogo } from "@/kit/illustrations/CompactLogo";
import { EmptyListIllustration } from "@/kit/illustrations/EmptyListIllustration";
import { SignInLogo } from "@/kit/illustrations/SignInLogo";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import styles from "./PictureSpecimens.module.css";
import { Specimen, SpecimenGroup } from "./Specimen";

/**
 * The type refuses a name that NamedIcon doesn't know, but it doesn't demand that all names are
 * present. A name added to IconName appears in the gallery only once it is added here too.
 */
const iconNames: IconName[] = ["address", "cold", "family-member", "pick-up", "plus", "profile"];

export function PictureSpecimens() {
  // Object.entries turns the module's exports into pairs of name and component, and the name
  // serves as both key and caption. Each export of that module therefore has to be a component
  // that takes width and height; a constant or helper exported there would be rendered as one too.
  return (
    <SpecimenGroup title="Pictures">
      <Specimen name="CompactLogo, WordLogo, SignInLogo, EmptyListIllustration" from="illustrations" wide>
        <CompactLogo />
        <WordLogo />
        <SignInLogo />
        <EmptyListIllustration />
      </Specimen>
      <Specimen name="NamedIcon" from="icons">
        {iconNames.map((name) => (
          <NamedIcon key={name} name={name} />
        ))}
        <NamedIcon name="cold" fill="var(--orpix-color-accent)" width={32} height={32} />
      </Specimen>
      <Specimen name="ClearCircleIcon, Radio…Icon, PlaceCardClearIcon" from="icons">
        <ClearCircleIcon />
        <RadioSelectedIcon />
        <RadioEmptyIcon />
        <PlaceCardClearIcon />
      </Specimen>
      <Specimen name="One function each" from="icons/pictures" wide>
        {Object.entries(pictures).map(([name, Picture]) => (
          <div key={name} className={styles.picture}>
            <Picture width={24} height={24} />
            {name}
          </div>
        ))}
      </Specimen>
    </SpecimenGroup>
  );
}
