/** Whether the farming game has opened the page for a crop that is ready. */
export const isHarvestEntry = (name = ''): boolean =>
  name === 'Grovio_Harvest' ||
  name.includes('grovio-') ||
  name.includes('Grovio_lastHarvestPurchase');
