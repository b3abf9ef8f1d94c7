import { waitFor } from '@testing-library/react-native';
import { products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/screensInTest';
import { ProductDetailSellerSectionProductList } from './ProductDetailSellerSectionProductList';

interface Row {
  node: { _id: string };
}
let mockRows: readonly Row[] = [];
jest.mock('../../catalog/useTypedHorizontalItemListV3', () => ({
  useTypedHorizontalItemListV3: ({ data }: { data: readonly Row[] }) => {
    mockRows = data;
    return { data };
  },
}));
jest.mock('../../catalog/TypedHorizontalItemListV3', () => ({
  TypedHorizontalItemListV3: () => null,
}));
testBackend();

test('lists the other products of the seller', async () => {
  const { sellerId } = products.find((each) => each.sellerId)!;
  const getProducts = async (currentProductId: string) => {
    mockRows = [];
    const list = { currentProductId, isViewable: true, sellerId: sellerId! };
    await openScreen({ Page: () => <ProductDetailSellerSectionProductList {...list} /> });
    await waitFor(() => expect(mockRows.length).toBeGreaterThan(1));
    return mockRows.map(({ node }) => node._id);
  };
  const [first, ...otherProducts] = await getProducts('another');
  for (const id of [first, ...otherProducts])
    expect(products.find(({ _id }) => _id === id)?.sellerId).toBe(sellerId);
  expect(await getProducts(first!)).toEqual(otherProducts);
});
