/** An e-mail address. Where it must go on in another line, it does so before its domain. */
export function Email({ children }: { children: string }) {
  const domainStart = children.lastIndexOf("@");
  if (domainStart < 0) return children;
  return (
    <span>
      {children.slice(0, domainStart)}
      <wbr />
      {children.slice(domainStart)}
    </span>
  );
}
