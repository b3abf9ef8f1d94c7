import { testBackend } from '../../../backend/startTestBackend';
import { ItemStore } from '../ItemStore';

const backend = testBackend();

const rule = (path: string, body: object) => backend.callLocalApi('rules', { path, body });
const getLastQuery = async () =>
  (await backend.callLocalApi('requests?path=/items/info-requests/item-indices')).map(
    ({ body }: { body: { itemIndices: unknown[] } }) => body.itemIndices,
  );
const numbers = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, position) => from + position);

test('products related to the last viewed product come first', async () => {
  await rule('/items/recommend-skus/lgbm', { status: 2000, data: numbers(1, 30) });
  await ItemStore.initializeRecommendItemIndices('large', 7);
  await ItemStore.loadRemainingItem('large', 7, 0);

  ItemStore.setLastedViewedItemId('apple');
  await rule('/items/related-item-recommend-skus/fast-feedback', {
    categoryType: 'large',
    categoryId: '7',
    data: [
      { ad: 0, index: 3 },
      { ad: 1, index: 99 },
      { ad: 0, index: 26 },
    ],
  });
  await ItemStore.loadRemainingItem('large', 7, 24, null, 'Category');
  await ItemStore.loadRemainingItem('large', 7, 31);

  expect(await getLastQuery()).toEqual([numbers(1, 24), [99, 26, 25, 27, 28, 29, 30], []]);
  const related = await backend.callLocalApi(
    'requests?path=/items/related-item-recommend-skus/fast-feedback',
  );
  const relatedRequest = {
    itemId: 'apple',
    isFrom: 'Category',
    categoryType: 'large',
    categoryId: '7',
  };
  expect(related).toMatchObject([{ query: relatedRequest }]);
});

test('sends the ad data of each recommended product back to the backend', async () => {
  const entries = [
    { ad: 2, index: 5 },
    { ad: 0, index: 6 },
  ];
  await rule('/items/recommend-skus/lgbm', { status: 2000, data: entries });
  await ItemStore.initializeRecommendItemIndices('small', 'total', 12);
  await ItemStore.loadRemainingItem('small', 'total', 0, 12, 'Grovio');
  const [{ body }] = await backend.callLocalApi('requests?path=/items/info-requests/item-indices');
  expect(body).toMatchObject({ itemIndices: entries, enteringComponent: 'Grovio', isFrom: '' });
});

test.each<[string, Parameters<typeof ItemStore.initializeRecommendItemIndices>, object]>([
  ['a large category', ['large', 7], { c1: 7, c2: null }],
  ['a medium category', ['small', 'total', 12], { c1: -1, c2: 12 }],
  [
    'an advertising quest',
    ['large', 'total', null, 'Farm', 'Home', 'Quest', 'block', 'click', ['apple']],
    {
      c1: null,
      c2: null,
      enteringComponent: 'Farm',
      isFrom: 'Home',
      initialComponent: 'Quest',
      journeyBlock: 'block',
      returnItemsInfo: false,
      adType: 'click',
      grovioCpcViewedItemIds: ['apple'],
    },
  ],
])('requests recommendations for %s', async (_label, load, expectedQuery) => {
  await rule('/items/recommend-skus/lgbm', { status: 2000, data: [] });
  await ItemStore.initializeRecommendItemIndices(...load);
  const [{ body }] = await backend.callLocalApi('requests?path=/items/recommend-skus/lgbm');
  expect(body).toMatchObject(expectedQuery);
});
