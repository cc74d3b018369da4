const day = 24 * 60 * 60 * 1000;

/** Whether suggestions cost nothing at a time: it lies between the two given days, both included. */
export const checkIfFreeTrialAvailable = (start = '', end = '', now = Date.now()): boolean =>
  now >= Date.parse(start) && now < Date.parse(end) + day;
