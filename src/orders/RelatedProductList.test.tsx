import { act, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { ProductGrid } from '../catalog/legacy/ProductGrid';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { RelatedProductList } from './RelatedProductList';

jest.mock('../catalog/legacy/ProductGrid', () => ({ ProductGrid: jest.fn(() => null) }));

test("keeps the backend's sorting on all pages", async () => {
  const entries = Array.from({ length: 40 }, (_, index) => ({ index: 40 - index }));
  const getRelatedSkuOrderings = jest.spyOn(BackendApis, 'getRelatedSkuOrderings');
  getRelatedSkuOrderings.mockResolvedValue({ status: 200, data: entries } as never);
  const getItemsInfoByItemIndices = jest.spyOn(BackendApis, 'getItemsInfoByItemIndices');
  getItemsInfoByItemIndices.mockImplementation(async (requestedIndexes) => {
    const data = (requestedIndexes as unknown as typeof entries).map(({ index }) => ({
      _id: `${index}`,
      itemIndex: index,
    }));
    return { status: 200, data: data.reverse() } as never;
  });
  const header = <View />;
  const props = { header, isFrom: '', itemId: '39', source: 'endOrderScreen', type: '' } as const;
  await openScreen({ End: () => <RelatedProductList {...props} /> });
  const pages = () => jest.mocked(ProductGrid).mock.lastCall![0].pages;
  await waitFor(() => expect(pages().items).toHaveLength(31));
  expect(getRelatedSkuOrderings).toHaveBeenCalledWith('39', 'endOrderScreen');
  await act(async () => pages().loadMore());
  await waitFor(() => expect(pages().items).toHaveLength(39));
  const expectedEntries = entries.filter(({ index }) => index !== 39);
  expect(pages().items?.map(({ _id }) => _id)).toEqual(
    expectedEntries.map(({ index }) => `${index}`),
  );
});
