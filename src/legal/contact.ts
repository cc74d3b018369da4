/** Where the people who run this server are reached. */
export const contact =
  (process.env.EXPO_PUBLIC_SUPPORT_EMAIL_ADDRESS as string | undefined) ?? 'support@narevo.example';

/** A legal text, as the server's pages and the app show it. */
export interface LegalText {
  title: string;
  intro: string;
  body: string;
}
