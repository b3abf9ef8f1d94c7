import { createProductListPageLoader } from './createProductListPageLoader';

test.each([
  ['no answer', undefined, undefined],
  ['the last page', { status: 200, nextPage: null }, { items: [], next: undefined }],
  [
    'products, some of them damaged',
    { status: 2000, data: [null, {}, { _id: 'a' }], nextPage: 32 },
    { items: [expect.objectContaining({ _id: 'a', mainImageUris: [] })], next: 32 },
  ],
  [
    'a product of the lowest prices',
    { status: 200, data: [{ itemId: 'a' }] },
    { items: [expect.objectContaining({ _id: 'a', itemId: 'a' })], next: undefined },
  ],
])('a list of products is told of %s', async (_label, response, page) => {
  const load = jest.fn().mockResolvedValue(response);
  expect(await createProductListPageLoader(load)()).toEqual(page);
  expect(load).toHaveBeenCalledWith(0);
});
