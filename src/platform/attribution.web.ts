import type * as Android from './attribution';
import { keepInJournal } from './browser/journal';

export const configureAttribution: typeof Android.configureAttribution = ({ linkDomain }) =>
  keepInJournal('attribution', 'configureAttribution', linkDomain);

/** A link that the service found is the window event "attribution-link", whose `detail` is the service's record. */
export const startAttribution: typeof Android.startAttribution = (onDeepLink) => {
  keepInJournal('attribution', 'startAttribution');
  const hear = (event: Event) =>
    onDeepLink((event as CustomEvent<Android.AttributionEvent>).detail);
  window.addEventListener('attribution-link', hear);
  return () => window.removeEventListener('attribution-link', hear);
};

export const reportOpeningAddress: typeof Android.reportOpeningAddress = (address) =>
  keepInJournal('attribution', 'reportOpeningAddress', address);

export const makeAttributionLink: typeof Android.makeAttributionLink = async () => {
  throw new Error('The attribution service does not make links for browsers.');
};

export const attributionId: typeof Android.attributionId = async () => undefined;
