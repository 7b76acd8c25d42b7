import { type ComponentProps, type ReactNode, useState } from "react";
import { Button } from "@/kit/buttons/Button";

interface DialogButtonProps extends Omit<ComponentProps<typeof Button<"button">>, "onClick"> {
  /** The window behind the button. Each press makes it anew. */
  dialog: (close: () => void) => ReactNode;
}

/** A button that opens a window. */
export function DialogButton({ dialog, ...button }: DialogButtonProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button {...button} onClick={() => setIsOpen(true)} />
      {isOpen && dialog(() => setIsOpen(false))}
    </>
  );
}
