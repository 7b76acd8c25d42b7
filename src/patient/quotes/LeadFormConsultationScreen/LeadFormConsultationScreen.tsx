/** Comes with its own screen. */
export function LeadFormConsultationScreen() {
  return null;
}
