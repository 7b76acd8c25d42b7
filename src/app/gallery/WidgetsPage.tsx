/*
 * Puts all the specimen sections on one page, under a heading with a language switcher and a row
 * of links to the page frames. The sections get no props and keep their own state, so their order
 * here matters only for the display.
 */
import { IonContent, IonPage } from "@ionic/react";
import { Link } from "react-router-dom";
import { LanguageSwitcher } from "@/kit/language/LanguageSwitcher";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ButtonSpecimens } from "./ButtonSpecimens";
import { CardSpecimens } from "./CardSpecimens";
import { FeedbackSpecimens } from "./FeedbackSpecimens";
import { FieldSpecimens } from "./FieldSpecimens";
import { framePages } from "./framePages";
import { LayoutSpecimens } from "./LayoutSpecimens";
import { ListSpecimens } from "./ListSpecimens";
import { OverlaySpecimens } from "./OverlaySpecimens";
import { PictureSpecimens } from "./PictureSpecimens";
import { PlaceSpecimens } from "./PlaceSpecimens";
import { TableSpecimens } from "./TableSpecimens";
import { TypeSpecimens } from "./TypeSpecimens";
import styles from "./WidgetsPage.module.css";

export function WidgetsPage() {
  usePageTitle("Gallery");

  // The links are made from the keys of framePages, so an entry added there gets its link without
  // a change here. A key becomes the last part of the address as it stands: "example" would lead
  // to /gallery/example. It should therefore hold no slash or other character with a meaning in a
  // URL, and a route has to answer to that path.
  return (
    <IonPage>
      <IonContent>
        <div className={styles.page}>
          <div className={styles.header}>
            <h1>Gallery</h1>
            <LanguageSwitcher dropdown />
          </div>
          <nav className={styles.frames} aria-label="Page frames">
            {Object.keys(framePages).map((name) => (
              <Link key={name} to={`/gallery/${name}`}>
                {name}
              </Link>
            ))}
          </nav>
          <TypeSpecimens />
          <ButtonSpecimens />
          <FeedbackSpecimens />
          <OverlaySpecimens />
          <ListSpecimens />
          <FieldSpecimens />
          <LayoutSpecimens />
          <CardSpecimens />
          <PlaceSpecimens />
          <TableSpecimens />
          <PictureSpecimens />
        </div>
      </IonContent>
    </IonPage>
  );
}
