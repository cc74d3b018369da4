/** What the app uses of the GraphQL client's hooks; the package only hands out all of them together. */
export { useQuery } from '../../../node_modules/@apollo/client/react/hooks/useQuery.js';
