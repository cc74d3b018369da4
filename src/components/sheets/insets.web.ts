const none = { top: 0, bottom: 0, left: 0, right: 0 };

/** A browser keeps its page clear of the edges that the system covers. */
export const useInsets = () => none;
export const useSideInset = () => 0;
