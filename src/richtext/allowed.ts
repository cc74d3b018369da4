/** Where a link may lead; nothing for a script, a file or a place that only means something on another page. */
export function linkOf(href: string | undefined): string | undefined {
  const address = href?.trim();
  return address && /^(?:https?:\/\/|mailto:|tel:)/i.test(address) ? address : undefined;
}

export const headings = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6'];

/** The tags that stand on lines of their own. */
export const blocks = ['p', 'div', 'pre', 'blockquote', 'ul', 'ol', 'li', 'hr', ...headings];

/** What rich text may hold: the one list by which it is cleaned, when it is written and when it is shown. */
export const richText = {
  allowedTags: [...blocks, 'span', 'br', 'b', 'strong', 'i', 'em', 'u', 's', 'strike', 'code', 'a'],
  /** A list with boxes, its ticked entries, and a paragraph that is moved in without being a quotation. */
  allowedClasses: { ul: ['checklist'], li: ['checked'], blockquote: ['indent'] },
  /** What stands in these is no text for people, and goes with the tag. */
  nonTextTags: [
    'script',
    'style',
    'textarea',
    'option',
    'title',
    'template',
    'noscript',
    'noembed',
    'noframes',
    'iframe',
    'xmp',
  ],
  /** Nobody writes deeper; a text that does is meant to choke whoever opens it. */
  nestingLimit: 30,
};
