/*
 * Draws each text with `RichText` and compares the static HTML, from plain tags and marks to
 * refused links and escaped input.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { escapeMarkup } from "./escapeMarkup";
import { RichText } from "./RichText";

// A `<` followed by a space opens no tag and stays text. Dropped tags leave their content, hence
// the `z` of the script.
test.each([
  ["<strong>Confirm</strong><br/>and pay", "<strong>Confirm</strong><br/>and pay"],
  ["Accept the <0>terms</0> & <1>policy</1>", "Accept the <u>terms</u> &amp; <i>policy</i>"],
  ["<SignIn>Log <b>in</b></SignIn>, 3 < 5 > 4", "<q>Log <b>in</b></q>, 3 &lt; 5 &gt; 4"],
  ['<a href="mailto:a@b.example">a@b.example</a>', '<a href="mailto:a@b.example">a@b.example</a>'],
  ['<a href="javascript:alert(1)">x</a><img src="x" onerror="y"/><script>z</script>', "xz"],
  [`Sent to ${escapeMarkup("<b>me</b>@b.example")}`, "Sent to &lt;b&gt;me&lt;/b&gt;@b.example"],
])("draws %s", (text, markup) => {
  // `q` is not among the plain tags, so it can only come from the mark.
  const marks = {
    0: (words: React.ReactNode) => <u>{words}</u>,
    1: (words: React.ReactNode) => <i>{words}</i>,
    SignIn: (words: React.ReactNode) => <q>{words}</q>,
  };
  expect(renderToStaticMarkup(<RichText marks={marks}>{text}</RichText>)).toBe(markup);
});
