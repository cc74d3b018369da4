/** Tells that something is to be read again: `schema/news.ts` names all kinds. */
export const news =
  'subscription News($about: NewsKind!, $id: ID, $age: Int, $app: ID) { news(about: $about, id: $id, age: $age, app: $app) }';
