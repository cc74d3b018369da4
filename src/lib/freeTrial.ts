/** Whether suggestions cost nothing at a time: it lies between the two given ones, both included. */
export const checkIfFreeTrialAvailable = (start = '', end = '', now = Date.now()): boolean =>
  now >= Date.parse(start) && now <= Date.parse(end);
