export interface Recording {
  uri: string;
  /** What its name ends in, which tells players its type. */
  ending: 'm4a' | 'wav' | 'ogg';
}

/** A new recording as every device plays it. */
export const playable = (uri: string, _duration: number): Promise<Recording> => Promise.resolve({ uri, ending: 'm4a' });
