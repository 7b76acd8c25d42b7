/** The letter O as two halves of a capsule, on a canvas of 32 by 32. */
export function LogoMark() {
  return (
    <path d="M7.3 22.3A10.5 10.5 0 0 1 22.3 7.3M24.7 9.7A10.5 10.5 0 0 1 9.7 24.7" stroke="#154dfe" strokeWidth="7.5" />
  );
}
