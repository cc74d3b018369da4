const headings = [1.75, 1.5, 1.3, 1.15, 1, 0.9];

/** How text looks while it is written, in a browser and in the web view of a phone. */
export const pageStyle = `
.rich-text{position:relative;min-height:96px;outline:none;white-space:pre-wrap;overflow-wrap:anywhere;line-height:1.5;
  font-size:var(--size);color:var(--color);caret-color:var(--accent);user-select:text;-webkit-user-select:text}
.rich-text.rich-text:focus-visible{box-shadow:none;outline:none}
.rich-text[data-empty]::before{content:attr(data-placeholder);position:absolute;color:var(--faint);pointer-events:none}
.rich-text :is(div,li,h1,h2,h3,h4,h5,h6,blockquote){unicode-bidi:plaintext;text-align:start}
.rich-text :is(h1,h2,h3,h4,h5,h6){margin:.3em 0 .15em;line-height:1.25;font-weight:700}
${headings.map((size, index) => `.rich-text h${index + 1}{font-size:${size}em}`).join('\n')}
.rich-text :is(ul,ol,blockquote){margin:0}
.rich-text>:is(div,ul,ol,blockquote){margin-bottom:.3em}
.rich-text :is(ul,ol){padding-inline-start:1.75em}
.rich-text .checklist{list-style:none}
.rich-text .checklist>li{position:relative}
.rich-text .checklist>li::before{content:"";position:absolute;inset-inline-start:-1.6em;top:.25em;width:1em;height:1em;
  box-sizing:border-box;border:.11em solid var(--faint);border-radius:.22em;cursor:pointer;font-size:1em;line-height:.85;
  text-align:center}
.rich-text .checklist>li.checked::before{content:"✓";color:#fff;background:var(--accent);border-color:var(--accent)}
.rich-text blockquote{padding-inline-start:.9em;border-inline-start:.2em solid var(--accent)}
.rich-text blockquote.indent{padding-inline-start:1.75em;border:0}
.rich-text hr{border:0;border-top:1px solid var(--faint);margin:.8em 0}
.rich-text a{color:var(--accent)}
`;
