// The Maps library, as far as the application uses it: place search, and a map with markers or overlays.
// A function, no mere block: older browsers of Apple lose functions that are declared in one.
(() => {
  // `currentScript` is set only while the script first runs, so it is read here and not in `ask`.
  // Places are thus requested from the server that delivered this script.
  const address = new URL(document.currentScript.src).origin;

  class LatLng {
    /**
     * Takes two numbers, a plain `{ lat, lng }` or another `LatLng`, whose `lat` and `lng` are
     * functions. Other methods can therefore wrap any position without looking at its form.
     */
    constructor(latitude, longitude) {
      const plain = typeof latitude === "object" ? latitude : { lat: latitude, lng: longitude };
      const read = (value) => Number(typeof value === "function" ? value.call(plain) : value);
      this.latitude = read(plain.lat);
      this.longitude = read(plain.lng);
    }
    lat = () => this.latitude;
    lng = () => this.longitude;
    toJSON = () => ({ lat: this.latitude, lng: this.longitude });
    toString = () => `(${this.latitude}, ${this.longitude})`;
  }

  class Point {
    constructor(x, y) {
      this.x = x;
      this.y = y;
    }
  }

  class Size {
    constructor(width, height) {
      this.width = width;
      this.height = height;
    }
  }

  // Keeps every point and works out the extremes only when the centre is asked for.
  class LatLngBounds {
    points = [];
    extend(point) {
      this.points.push(new LatLng(point));
      return this;
    }
    getCenter() {
      // The middle between the extremes, not the average: 45, 45.2 and 46 give 45.5. Without
      // points the result is NaN.
      const middle = (values) => (Math.min(...values) + Math.max(...values)) / 2;
      return new LatLng(middle(this.points.map((p) => p.lat())), middle(this.points.map((p) => p.lng())));
    }
  }

  class Listening {
    listeners = {};
    addListener(type, listener) {
      // Adding and removing both make a new list, so a listener may remove itself while `tell` is
      // still walking the old one.
      this.listeners[type] = [...(this.listeners[type] ?? []), listener];
      return { remove: () => (this.listeners[type] = this.listeners[type].filter((other) => other !== listener)) };
    }
    tell(type, ...details) {
      for (const listener of this.listeners[type] ?? []) listener(...details);
    }
  }

  /** A plain sheet on which pins stand in their places; it can be dragged. */
  class GoogleMap extends Listening {
    /**
     * Filled and emptied by `OverlayView.setMap`; `draw` goes through it whenever the centre or
     * zoom changes.
     */
    overlays = new Set();
    constructor(element, options = {}) {
      super();
      this.element = element;
      this.center = new LatLng(options.center ?? { lat: 45.5, lng: -73.6 });
      this.zoom = options.zoom ?? 11;
      this.sheet = document.createElement("div");
      this.sheet.className = "local-map";
      this.sheet.style.cssText =
        "position:absolute;inset:0;overflow:hidden;touch-action:none;background:#e8eef2 linear-gradient(90deg,#fff 3px,transparent 3px) 0 0/70px 70px;background-image:linear-gradient(90deg,#fff 3px,transparent 3px),linear-gradient(#fff 3px,transparent 3px)";
      this.pane = document.createElement("div");
      this.pane.style.cssText = "position:absolute;left:50%;top:50%;width:0;height:0";
      this.sheet.append(this.pane);
      // The sheet is placed absolutely, so its parent has to be positioned; an element that
      // already is keeps its own setting.
      if (getComputedStyle(element).position === "static") element.style.position = "relative";
      element.append(this.sheet);
      this.sheet.onpointermove = (event) => {
        if (!(event.buttons & 1)) return;
        const { x, y } = this.project(this.center);
        // The centre moves against the pointer, so that the sheet seems to follow it: 10 pixels to
        // the right take 10 from the centre's x.
        this.center = this.unproject(x - event.movementX, y - event.movementY);
        this.draw();
      };
      this.sheet.onclick = () => this.tell("click");
      // Deferred so that listeners added right after the constructor still hear it.
      setTimeout(() => this.tell("idle"));
    }
    /**
     * Pixels for one degree of longitude: the world is 256 pixels wide at zoom 0 and doubles with
     * each step. Zoom 11 gives 524288 / 360, about 1456.
     */
    get scale() {
      return (256 * 2 ** this.zoom) / 360;
    }
    /**
     * The Mercator projection, in pixels from latitude and longitude 0. The y is negated because
     * it grows downwards on the screen while latitude grows upwards.
     */
    project(position) {
      const latitude = (position.lat() * Math.PI) / 180;
      const y = (Math.log(Math.tan(Math.PI / 4 + latitude / 2)) * 180) / Math.PI;
      return new Point(position.lng() * this.scale, -y * this.scale);
    }
    /**
     * The exact inverse of `project`; dragging goes through both, so a change to one needs the
     * same change in the other.
     */
    unproject(x, y) {
      const latitude = 2 * Math.atan(Math.exp((-y / this.scale) * (Math.PI / 180))) - Math.PI / 2;
      return new LatLng((latitude * 180) / Math.PI, x / this.scale);
    }
    /** Where a position stands, seen from the middle of the map. */
    place(position) {
      // The result is an offset from the centre, which fits the pane: it has no size and stands at
      // the middle of the sheet.
      const point = this.project(new LatLng(position));
      const middle = this.project(this.center);
      return new Point(point.x - middle.x, point.y - middle.y);
    }
    draw() {
      for (const overlay of this.overlays) overlay.draw?.();
    }
    getDiv = () => this.element;
    getCenter = () => this.center;
    getZoom = () => this.zoom;
    setCenter(center) {
      this.center = new LatLng(center);
      this.draw();
    }
    panTo = this.setCenter;
    setZoom(zoom) {
      this.zoom = zoom;
      this.draw();
    }
    setOptions({ center, zoom }) {
      if (center) this.setCenter(center);
      if (zoom) this.setZoom(zoom);
    }
    /**
     * Moves the centre only and leaves the zoom as it is. Empty bounds are skipped because their
     * centre would be NaN.
     */
    fitBounds(bounds) {
      if (bounds.points.length > 0) this.setCenter(bounds.getCenter());
    }
  }

  // A subclass supplies `onAdd`, `draw` and `onRemove`, each of them optional; `setMap` decides
  // when they run.
  class OverlayView extends Listening {
    getMap = () => this.map ?? null;
    /**
     * All panes are one element, so only the order of insertion and the z-index decide what lies
     * on top.
     */
    getPanes() {
      const { pane } = this.map;
      return { floatPane: pane, mapPane: pane, markerLayer: pane, overlayLayer: pane, overlayMouseTarget: pane };
    }
    getProjection() {
      return { fromLatLngToDivPixel: (position) => this.map.place(position) };
    }
    /**
     * Leaves the old map first, and `onRemove` runs while `this.map` still points to it. Null
     * takes the overlay off without a new map.
     */
    setMap(map) {
      if (this.map) {
        this.map.overlays.delete(this);
        this.onRemove?.();
      }
      this.map = map ?? undefined;
      if (!map) return;
      // The real library draws later too, so that a subclass has finished its constructor.
      setTimeout(() => {
        // The overlay may have been removed or moved to another map before this runs; then this
        // turn does nothing.
        if (this.map !== map) return;
        map.overlays.add(this);
        this.onAdd?.();
        this.draw?.();
      });
    }
  }

  class Marker extends OverlayView {
    constructor({ map, ...options } = {}) {
      super();
      this.options = options;
      this.setMap(map);
    }
    onAdd() {
      this.button = document.createElement("button");
      this.button.type = "button";
      // Without stopping it, the click would rise to the sheet and the map would tell a "click" of
      // its own.
      this.button.onclick = (event) => {
        event.stopPropagation();
        this.tell("click", { latLng: this.getPosition() });
      };
      this.getPanes().overlayMouseTarget.append(this.button);
    }
    /**
     * A marker can be removed before the deferred `onAdd` has made its button.
     */
    onRemove() {
      this.button?.remove();
    }
    /**
     * Options may change before the button exists; they are kept and used at the first drawing.
     * The icon is an address or a record with `url` and `scaledSize`; without a picture a blue dot
     * with a white border is drawn. The transform puts the middle of the button on the position.
     */
    draw() {
      if (!this.button) return;
      const { icon, title = "", position, zIndex = "auto" } = this.options;
      const { width = 40, height = 40 } = icon?.scaledSize ?? {};
      const { x, y } = this.map.place(position);
      const picture = typeof icon === "string" ? icon : icon?.url;
      this.button.title = title;
      this.button.style.cssText = `position:absolute;left:${x}px;top:${y}px;width:${width}px;height:${height}px;z-index:${zIndex};transform:translate(-50%,-50%);padding:0;border:${picture ? 0 : "3px solid #fff"};border-radius:50%;cursor:pointer;background:${picture ? `url("${picture}") center/contain no-repeat` : "#186aff"}`;
    }
    getPosition = () => new LatLng(this.options.position);
    setOptions(options) {
      Object.assign(this.options, options);
      this.draw();
    }
    setIcon = (icon) => this.setOptions({ icon });
    setPosition = (position) => this.setOptions({ position });
    setZIndex = (zIndex) => this.setOptions({ zIndex });
  }

  class AutocompleteService {
    /**
     * Answers through the callback and the promise alike. A failed request looks like an empty
     * result, "ZERO_RESULTS".
     */
    async getPlacePredictions({ input }, callback) {
      const predictions = (await ask(`/maps/places?input=${encodeURIComponent(input)}`)) ?? [];
      callback?.(predictions, predictions.length > 0 ? "OK" : "ZERO_RESULTS");
      return { predictions };
    }
  }

  class PlacesService {
    async getDetails({ placeId }, callback) {
      const place = await ask(`/maps/places/${encodeURIComponent(placeId)}`);
      if (!place) return callback(null, "NOT_FOUND");
      // The reply holds plain numbers; wrapping them lets callers use `lat()` and `lng()` as on
      // any other position.
      const { lat, lng } = place.geometry.location;
      callback({ ...place, geometry: { location: new LatLng(lat, lng) } }, "OK");
    }
  }

  // Turns an error status, a broken connection and unreadable JSON alike into undefined, so
  // callers need only one check. The `await` before `json()` is needed for the `catch` to see a
  // parsing error.
  async function ask(path) {
    try {
      const response = await fetch(address + path);
      return response.ok ? await response.json() : undefined;
    } catch {
      return undefined;
    }
  }

  // Passes everything on to the target, which has to extend `Listening`. `removeListener` takes
  // the object that `addListener` returned, not the function.
  const event = {
    addListener: (target, type, listener) => target.addListener(type, listener),
    removeListener: (listener) => listener.remove(),
    trigger: (target, type, ...details) => target.tell(type, ...details),
  };
  const places = {
    AutocompleteService,
    PlacesService,
    AutocompleteSessionToken: class {},
    PlacesServiceStatus: { OK: "OK", ZERO_RESULTS: "ZERO_RESULTS", NOT_FOUND: "NOT_FOUND" },
  };
  window.google = {
    ...window.google,
    maps: { Map: GoogleMap, Marker, OverlayView, LatLng, LatLngBounds, Point, Size, event, places },
  };
})();
