/** A sheet on its way out still covers a phone's page: nobody can press there yet. */
export const beforeNextPress =
  (_act: () => void): (() => void) =>
  () =>
    undefined;
