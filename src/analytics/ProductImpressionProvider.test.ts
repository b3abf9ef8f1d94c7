import { ItemStore } from '../stores/ItemStore';
import { createImpressionBatches, type ProductImpressionDetail } from './ProductImpressionProvider';

const route = { key: 'Home-1', name: 'Home' };
const seen = (itemId: string) => ({ itemId }) as ProductImpressionDetail;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('logs the products of a list in one event, even if the list has unmounted', () => {
  const log = jest.fn();
  const { register, unregister, impression } = createImpressionBatches(log);
  register('a', { properties: { isFrom: 'Home' }, route });
  for (const itemId of ['apple', 'pear']) impression({ key: 'a', event: seen(itemId) });
  unregister('a');
  impression({ key: 'nobody', event: seen('plum') });
  jest.runAllTimers();

  expect(log).toHaveBeenCalledTimes(1);
  expect(log.mock.calls[0][0]).toEqual({
    type: 'productImpression',
    payload: {
      isFrom: 'Home',
      journeyblock: null,
      impressionDetails: [seen('apple'), seen('pear')],
    },
  });

  register('a', { properties: { isFrom: 'Home' }, route });
  impression({ key: 'a', event: seen('plum') });
  jest.runAllTimers();
  expect(log.mock.calls[1]?.[0].payload.impressionDetails).toEqual([seen('plum')]);
});

test('logs products separately if the user reached them from different sections', () => {
  const log = jest.fn();
  const { register, impression } = createImpressionBatches(log);
  register('a', { properties: { isFrom: 'Home' }, route });
  for (const journey of ['Home', 'Home', 'Home_timeDeal']) {
    ItemStore.setJourneyBlock(journey);
    impression({ key: 'a', event: seen(journey) });
  }
  ItemStore.setJourneyBlock(null);
  jest.runAllTimers();
  expect(
    log.mock.calls.map(([{ payload }]) => [payload.journeyblock, payload.impressionDetails.length]),
  ).toEqual([
    ['Home', 2],
    ['Home_timeDeal', 1],
  ]);
});

test('logs the products of a web page in one event', () => {
  const log = jest.fn();
  const { wvImpression } = createImpressionBatches(log);
  for (const product of ['apple', 'pear']) {
    wvImpression({
      isFrom: 'shop',
      product,
      properties: { url: product },
      route,
      serviceName: 's',
    });
  }
  jest.runAllTimers();
  expect(log.mock.calls).toEqual([
    [
      {
        type: 'productImpression',
        serviceName: 's',
        payload: { url: 'apple', impressionDetails: ['apple', 'pear'] },
      },
      route,
    ],
  ]);
});
