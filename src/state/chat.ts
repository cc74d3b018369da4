import { conversationsReducer, nothingRead } from '../lib/conversations.ts';
import { createStore } from './store.ts';

/** The conversations of the signed-in person, as far as this device has heard of them. */
export const ChatContext = createStore(nothingRead, conversationsReducer);
