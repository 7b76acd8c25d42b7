/** "2028-03-05T14:05:00.000-05:00": the time on this device's clock, with its offset. The date library's way is large. */
export function formatLocalTime(date: Date) {
  const offset = -date.getTimezoneOffset();
  const clock = new Date(date.getTime() + offset * 60_000).toISOString().slice(0, -1);
  const [hours, minutes] = [Math.trunc(Math.abs(offset) / 60), Math.abs(offset) % 60].map((value) =>
    String(value).padStart(2, "0"),
  );
  return `${clock}${offset < 0 ? "-" : "+"}${hours}:${minutes}`;
}
