import { render, screen } from '@testing-library/react-native';
import { ProductRating } from './ProductRating';

test.each([
  [{ displayRatingScore: 4.5, totalRatingCount: 3 }, ['4.5', '후기 3']],
  [{ displayRatingScore: 4.5, totalRatingCount: 0 }, []],
  [
    {
      displayRatingScore: 4.5,
      totalRatingCount: 3,
      skuCatalogMeta: { review: { avgOfReviewScore: 4.25, totalRatingCount: 1200 } },
    },
    ['4.3', '후기 1,200'],
  ],
])('shows the rating of %j', async (product, texts) => {
  await render(<ProductRating product={product} />);
  expect(screen.queryAllByText(/./).map(({ props }) => String(props.children))).toEqual(texts);
});
