/**
 * Path patterns: `:name` stands for one segment, `:name?` for one that may be missing together with its "/". All else
 * matches literally, without regard to case and with or without a "/" at the end.
 */
interface PathPattern {
  regex: RegExp;
  parameterNames: string[];
}

export type PathParameters = Record<string, string | number | null | undefined>;

export function compilePath(pattern: string): PathPattern {
  const parameterNames: string[] = [];
  const source = getSegments(pattern)
    .map((segment) => {
      const parameter = /^:(\w+)(\?)?$/.exec(segment);
      if (!parameter) return `/${escapeLiteral(segment)}`;
      parameterNames.push(parameter[1]!);
      return parameter[2] ? "(?:/([^/#?]+))?" : "/([^/#?]+)";
    })
    .join("");
  return { regex: new RegExp(`^${source}/?$`, "i"), parameterNames };
}

/** The decoded values of a path's parameters, or null when the path does not fit the pattern. */
export function readPath(pattern: string, path: string): Record<string, string> | null {
  const { regex, parameterNames } = compilePath(pattern);
  const match = regex.exec(path);
  if (!match) return null;
  const pairs = parameterNames.flatMap((name, index) => {
    const value = match[index + 1];
    return value === undefined ? [] : [[name, decodeSegment(value)]];
  });
  return Object.fromEntries(pairs);
}

/** Puts the values into the pattern; throws when a required one is missing or would not fit. */
export function fillPath(pattern: string, parameters: PathParameters = {}): string {
  const filled = getSegments(pattern)
    .map((segment) => {
      const parameter = /^:(\w+)(\?)?$/.exec(segment);
      if (!parameter) return `/${segment}`;
      const value = parameters[parameter[1]!];
      if ((value === undefined || value === null) && parameter[2]) return "";
      if (value === undefined || value === null) throw new TypeError(`The path ${pattern} needs "${parameter[1]}"`);
      if (!/^[^/#?]+$/.test(String(value))) throw new TypeError(`"${value}" does not fit into the path ${pattern}`);
      return `/${value}`;
    })
    .join("");
  return filled || "/";
}

function getSegments(pattern: string) {
  return pattern.split("/").filter(Boolean);
}

/** Browsers show letters outside ASCII percent-encoded: both forms match. */
function escapeLiteral(segment: string) {
  const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");
  const encoded = encodeURIComponent(segment);
  return encoded === segment ? literally(segment) : `(?:${literally(segment)}|${literally(encoded)})`;
}

function decodeSegment(segment: string) {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
