/*
 * Turns lockers into the locations of a LocationsMap and translates a picked id back into the
 * caller's own locker object. A locker without a location text gets no pin.
 */
import { LocationsMap } from "./LocationsMap";
import styles from "./LockersMap.module.css";

interface MappedLocker {
  id: string;
  name?: string | null;
  /** "(45.5,-73.6)": latitude and longitude. */
  location?: string | null;
}

interface LockersMapProps<Locker> {
  lockers: readonly Locker[];
  selectedId?: string;
  onSelect: (locker: Locker) => void;
}

/** Lockers as pins. The page scrolls on over them. */
export function LockersMap<Locker extends MappedLocker>({ lockers, selectedId, onSelect }: LockersMapProps<Locker>) {
  return (
    <div className={styles.box}>
      <LocationsMap
        options={{ scrollwheel: false }}
        locations={lockers.flatMap(({ id, name, location }) =>
          location ? { id, ...readLocation(location), name: name ?? undefined, selected: id === selectedId } : [],
        )}
        onSelectLocation={(id) => onSelect(lockers.find((locker) => locker.id === id)!)}
      />
    </div>
  );
}

/**
 * Drops the first and last character and splits at the comma: "(45.5,-73.6)" gives lat 45.5 and
 * lng -73.6. A part that is absent or not numeric becomes NaN.
 */
function readLocation(location: string) {
  const [lat = Number.NaN, lng = Number.NaN] = location.slice(1, -1).split(",").map(Number);
  return { lat, lng };
}
