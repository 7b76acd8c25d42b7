import { createElement, Fragment, type ReactNode } from "react";
import { ExternalLink } from "@/kit/links/ExternalLink";

interface RichTextProps {
  /** A text with markup. Values that somebody typed go through `escapeMarkup` before they enter it. */
  children: string;
  /** Draws the text's own marks: `<SignIn>Log in</SignIn>` by `marks.SignIn("Log in")`, `<0>terms</0>` by `marks[0]`. */
  marks?: Record<string, (content: ReactNode) => ReactNode>;
}

/**
 * Draws a text with a few marks in it: emphasis, lines, lists and links. Nothing else of HTML gets through: other tags
 * are dropped with their attributes (their content stays), and a link leads to the web, to an e-mail address or to a
 * telephone number, or it is plain text.
 */
export function RichText({ children, marks = {} }: RichTextProps) {
  return parse(children, marks);
}

const plainTags = new Set(["b", "strong", "i", "em", "u", "p", "ul", "ol", "li", "small", "sup", "sub"]);

interface OpenTag {
  name: string;
  attributes: string;
  content: ReactNode[];
}

function parse(text: string, marks: NonNullable<RichTextProps["marks"]>) {
  const open: OpenTag[] = [{ name: "", attributes: "", content: [] }];
  const append = (node: ReactNode) => open.at(-1)!.content.push(node);
  const closeLast = () => {
    const tag = open.pop()!;
    append(draw(tag, marks));
  };

  for (const token of text.split(/(<\/?(?:[a-z][^<>]*|\d+)>)/i)) {
    const [, slash, name = "", attributes = ""] = /^<(\/?)([a-z][a-z0-9]*|\d+)([^<>]*)>$/i.exec(token) ?? [];
    if (!name) append(decodeEntities(token));
    else if (name.toLowerCase() === "br") append(<br />);
    else if (!slash) {
      open.push({ name, attributes, content: [] });
      if (attributes.endsWith("/")) closeLast();
    } else if (open.some((tag) => tag.name === name)) {
      while (open.at(-1)!.name !== name) closeLast();
      closeLast();
    }
  }
  while (open.length > 1) closeLast();

  return toChildren(open[0]!.content);
}

function draw({ name, attributes, content }: OpenTag, marks: NonNullable<RichTextProps["marks"]>) {
  const children = toChildren(content);
  if (Object.hasOwn(marks, name)) return marks[name]!(children);
  const tag = name.toLowerCase();
  if (plainTags.has(tag)) return createElement(tag, null, children);
  const address = tag === "a" && readAddress(attributes);
  if (!address) return children;
  return address.startsWith("http") ? (
    <ExternalLink href={address}>{children}</ExternalLink>
  ) : (
    <a href={address}>{children}</a>
  );
}

function readAddress(attributes: string) {
  const [, , address = ""] = /\bhref\s*=\s*(["'])(.*?)\1/i.exec(attributes) ?? [];
  const decoded = decodeEntities(address).trim();
  return /^(https?:\/\/|mailto:|tel:)/i.test(decoded) ? decoded : undefined;
}

const characters: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', apos: "'", nbsp: "\u00a0" };

function decodeEntities(text: string) {
  return text.replace(/&(?:#(\d+)|#x([\da-f]+)|([a-z]+));/gi, (entity, decimal, hexadecimal, name) => {
    if (name) return characters[name] ?? entity;
    const code = decimal ? Number(decimal) : Number.parseInt(hexadecimal, 16);
    return code <= 0x10ffff ? String.fromCodePoint(code) : entity;
  });
}

/** Handing the parts over one by one spares them keys: their order never changes by itself. */
function toChildren(content: ReactNode[]) {
  return createElement(Fragment, null, ...content);
}
