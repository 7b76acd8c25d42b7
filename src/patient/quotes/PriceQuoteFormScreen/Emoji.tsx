interface EmojiProps {
  symbol: string;
  /** What it stands for; without one, screen readers leave it out. */
  label?: string;
}

export function Emoji({ symbol, label }: EmojiProps) {
  return (
    <span role="img" aria-label={label} aria-hidden={!label}>
      {symbol}
    </span>
  );
}
