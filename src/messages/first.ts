let tell = () => {};
/** Done once something is asked or told: until then nobody needs the code that draws it. */
export const firstMessage = new Promise<void>((resolve) => (tell = resolve));
export const tellFirst = (): void => tell();
