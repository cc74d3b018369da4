/** Browsers keep the second press from both pages while one passes into the other. */
export const useOnPage = () => (): boolean => true;
