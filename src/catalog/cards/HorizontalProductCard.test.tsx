/*
 * Checks which texts a horizontal product card shows, and in which order, for different order
 * quantities and for a coupon price.
 */
import { render, screen } from '@testing-library/react-native';
import { HorizontalProductCard } from './HorizontalProductCard';

// 100 and 101 pin down both sides of the limit. The sale price of 12345.5 must appear as
// "12,345원", without its fraction.
test.each([
  [
    'hides the number of buyers if there are 100 or fewer',
    { totalOrderQuantity: 100 },
    ['사과', '20,000원', '12,345원'],
  ],
  [
    'shows the number of buyers if there are more than 100',
    { totalOrderQuantity: 101 },
    ['사과', '20,000원', '12,345원', '101명 구매 완료'],
  ],
  [
    'labels a coupon price',
    { totalOrderQuantity: 1234, isCouponApplied: true },
    ['사과', '20,000원', '쿠폰가', '12,345원', '1,234명 구매 완료'],
  ],
])('%s', async (_label, changedProps, words) => {
  await render(
    <HorizontalProductCard
      imageNode={null}
      isCouponApplied={false}
      originalPrice={20000}
      reviewNode={null}
      salePrice={12345.5}
      title="사과"
      {...changedProps}
    />,
  );
  // Collects every non-empty text in render order, so an extra, missing or misplaced text fails
  // the test. The image and review slots are null to keep other texts out.
  expect(screen.getAllByText(/./).map(({ props }) => String(props.children))).toEqual(words);
});
