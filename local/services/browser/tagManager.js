// The tag manager takes what stands in `dataLayer` and does nothing with it.
window.google_tag_manager = { dataLayer: { name: "dataLayer" } };
