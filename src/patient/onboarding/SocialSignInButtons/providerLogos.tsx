/*
 * Draws the marks of four sign-in providers as vector paths inside the shared `SvgIcon`. Each
 * component hands over `size` first, then its own `viewBox`, then the caller's props, so a
 * caller's value wins over the defaults. Paths are written in the units of their own view box (24,
 * 18 or 21), so a path can't move to another icon without being rescaled.
 */
import { SvgIcon, type SvgIconProps } from "@/kit/icons/SvgIcon";

const size = { width: 20, height: 20 };

/**
 * `currentColor` takes the text colour around the icon, so this mark follows its button, while the
 * others carry fixed fills.
 */
export function AppleLogoIcon(props: SvgIconProps) {
  return (
    <SvgIcon {...size} viewBox="0 0 24 24" {...props}>
      <path
        fill="currentColor"
        d="M12.15 6.9c-.95 0-2.42-1.08-3.96-1.04-2.04.03-3.91 1.18-4.96 3.01-2.12 3.68-.55 9.1 1.52 12.09 1.01 1.46 2.2 3.09 3.79 3.04 1.52-.07 2.09-.99 3.93-.99 1.83 0 2.35.99 3.96.95 1.64-.03 2.68-1.48 3.68-2.95 1.15-1.69 1.63-3.32 1.66-3.41-.04-.02-3.18-1.23-3.22-4.86-.03-3.04 2.48-4.49 2.6-4.56-1.43-2.09-3.63-2.32-4.39-2.38-2-.15-3.68 1.1-4.61 1.1zM15.53 3.83c.84-1.01 1.4-2.43 1.24-3.83-1.2.05-2.66.8-3.53 1.82-.78.9-1.45 2.34-1.27 3.71 1.34.1 2.71-.69 3.56-1.7"
      />
    </SvgIcon>
  );
}

export function FacebookLogoIcon(props: SvgIconProps) {
  return (
    <SvgIcon {...size} viewBox="0 0 24 24" {...props}>
      <path
        fill="#0866ff"
        d="M24 12.07C24 5.45 18.63.07 12 .07S0 5.45 0 12.07c0 5.99 4.39 10.96 10.13 11.86v-8.39H7.08v-3.47h3.05V9.43c0-3.01 1.79-4.67 4.53-4.67 1.31 0 2.69.24 2.69.24v2.95h-1.52c-1.49 0-1.95.93-1.95 1.87v2.25h3.32l-.53 3.47h-2.79v8.39C19.61 23.03 24 18.06 24 12.07z"
      />
    </SvgIcon>
  );
}

export function GoogleLogoIcon(props: SvgIconProps) {
  return (
    <SvgIcon {...size} viewBox="0 0 18 18" {...props}>
      <path
        fill="#4285f4"
        d="M17.64 9.2c0-.63-.06-1.25-.16-1.84H9v3.49h4.84a4.1 4.1 0 0 1-1.79 2.71v2.26h2.9c1.71-1.57 2.69-3.87 2.69-6.62z"
      />
      <path
        fill="#34a853"
        d="M9 18c2.43 0 4.47-.8 5.96-2.18l-2.91-2.26c-.81.54-1.84.86-3.05.86-2.34 0-4.33-1.58-5.04-3.71H.96v2.33A9 9 0 0 0 9 18z"
      />
      <path fill="#fbbc05" d="M3.96 10.71a5.4 5.4 0 0 1 0-3.42V4.96H.96a9 9 0 0 0 0 8.08z" />
      <path
        fill="#ea4335"
        d="M9 3.58c1.32 0 2.51.45 3.44 1.35l2.58-2.59A9 9 0 0 0 .96 4.96l3 2.33C4.67 5.16 6.66 3.58 9 3.58z"
      />
    </SvgIcon>
  );
}

/**
 * `title` is taken out of the props so that an undefined one gets the default and can't overwrite
 * it in the later spread. The squares are 9 units wide and start at 1 and 11, which leaves a gap
 * of 1 unit between them.
 */
export function MicrosoftLogoIcon({ title = "MS-SymbolLockup", ...props }: SvgIconProps) {
  return (
    <SvgIcon {...size} viewBox="0 0 21 21" title={title} {...props}>
      <path fill="#f25022" d="M1 1h9v9H1z" />
      <path fill="#7fba00" d="M11 1h9v9h-9z" />
      <path fill="#00a4ef" d="M1 11h9v9H1z" />
      <path fill="#ffb900" d="M11 11h9v9h-9z" />
    </SvgIcon>
  );
}
