/** A browser keeps the session as an http-only cookie; scripts hold nothing. */
export const sessionToken = {
  get: (): Promise<string | null> => Promise.resolve(null),
  set: (_token: string | null): Promise<void> => Promise.resolve(),
};

export const requestOptions = { credentials: 'include', headers: {} } as const;
