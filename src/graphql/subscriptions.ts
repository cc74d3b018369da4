import { documents, subscription } from './document.ts';
import { messageFields } from './selections.ts';

/** Every stream of events that the app can listen to, by name. */
export const subscriptions = documents(
  {
    onCreateNarevoChannelMessage: messageFields,
    onUpdateNarevoChannelMessage: messageFields,
  },
  subscription,
);

export type SubscriptionName = keyof typeof subscriptions;
