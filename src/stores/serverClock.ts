import { BackendApis } from '../net/BackendApis';

let ahead = 0;
let isKnown = false;
let reading: Promise<void> | undefined;

async function read() {
  const askedAt = Date.now();
  const answer = await BackendApis.getCurrentDate();
  const time = Date.parse(String(answer?.data));
  // The server has looked at its clock about half-way.
  if (!Number.isNaN(time)) ahead = time - (askedAt + Date.now()) / 2;
  isKnown = true;
}

/** The time that counts for deals, whatever the phone's clock says: the server's, as soon as it has been asked once. */
export const serverNow = () => Date.now() + ahead;

/** How far the server's clock is ahead of the phone's, in whole seconds. Nothing until it has been asked once. */
export const serverLead = () => (isKnown ? Math.round(ahead / 1000) * 1000 : undefined);

export const readServerClock = () => {
  reading ??= read().finally(() => {
    reading = undefined;
  });
  return reading;
};
