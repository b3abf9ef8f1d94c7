import { createProductListPageLoader } from './createProductListPageLoader';

test.each([
  ['a missing response', undefined, undefined],
  [
    'a response without a next page',
    { status: 200, nextPage: null },
    { items: [], next: undefined },
  ],
  [
    'a response with invalid products',
    { status: 2000, data: [null, {}, { _id: 'a' }], nextPage: 32 },
    { items: [expect.objectContaining({ _id: 'a', mainImageUris: [] })], next: 32 },
  ],
  [
    'products that only have an `itemId`',
    { status: 200, data: [{ itemId: 'a' }] },
    { items: [expect.objectContaining({ _id: 'a', itemId: 'a' })], next: undefined },
  ],
])('converts %s', async (_label, response, page) => {
  const load = jest.fn().mockResolvedValue(response);
  expect(await createProductListPageLoader(load)()).toEqual(page);
  expect(load).toHaveBeenCalledWith(0);
});
