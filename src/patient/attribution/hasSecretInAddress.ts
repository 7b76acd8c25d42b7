/** Links in e-mails carry what signs a person in, or lets them choose a password. */
export function hasSecretInAddress({ search }: { search: string }) {
  const query = new URLSearchParams(search);
  return query.has("token") || query.has("oobCode");
}
