import { createProductListPageLoader } from './createProductListPageLoader';

test.each([
  ['returns `undefined` without a response', undefined, undefined],
  [
    'returns no next page after the last page',
    { status: 200, nextPage: null },
    { items: [], next: undefined },
  ],
  [
    'leaves out invalid products',
    { status: 2000, data: [null, {}, { _id: 'a' }], nextPage: 32 },
    { items: [expect.objectContaining({ _id: 'a', mainImageUris: [] })], next: 32 },
  ],
  [
    'uses the `itemId` of a product without an `_id`',
    { status: 200, data: [{ itemId: 'a' }] },
    { items: [expect.objectContaining({ _id: 'a', itemId: 'a' })], next: undefined },
  ],
])('%s', async (_label, response, page) => {
  const load = jest.fn().mockResolvedValue(response);
  expect(await createProductListPageLoader(load)()).toEqual(page);
  expect(load).toHaveBeenCalledWith(0);
});
