import { render, screen } from '@testing-library/react-native';
import { ProductRating } from './ProductRating';

test.each([
  [
    "shows the rating from the product's own reviews",
    { displayRatingScore: 4.5, totalRatingCount: 3 },
    ['4.5', '후기 3'],
  ],
  ['shows nothing without reviews', { displayRatingScore: 4.5, totalRatingCount: 0 }, []],
  [
    'prefers the combined reviews of all sellers',
    {
      displayRatingScore: 4.5,
      totalRatingCount: 3,
      skuCatalogMeta: { review: { avgOfReviewScore: 4.25, totalRatingCount: 1200 } },
    },
    ['4.3', '후기 1,200'],
  ],
])('%s', async (_label, product, texts) => {
  await render(<ProductRating product={product} />);
  expect(screen.queryAllByText(/./).map(({ props }) => String(props.children))).toEqual(texts);
});
