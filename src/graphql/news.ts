/** Tells that something is to be read again: `schema/news.ts` names all kinds. */
export const news =
  'subscription News($about: NewsKind!, $id: ID, $age: Int) { news(about: $about, id: $id, age: $age) }';
