// The booking service's inline widget: a frame with its calendar, which tells the page of a booking.
window.Calendly = {
  initInlineWidget({ url, parentElement, prefill = {} }) {
    const frame = document.createElement("iframe");
    const address = new URL(url);
    for (const [name, value] of Object.entries(prefill)) if (value) address.searchParams.set(name, value);
    frame.src = address.href;
    frame.title = "Booking";
    frame.style.cssText = "width:100%;height:100%;border:0";
    parentElement.replaceChildren(frame);
  },
};
