import { render, screen } from '@testing-library/react-native';
import { HorizontalProductCard } from './HorizontalProductCard';

test.each([
  ['100 buyers', { totalOrderQuantity: 100 }, ['사과', '20,000원', '12,345원']],
  [
    'more than 100 buyers',
    { totalOrderQuantity: 101 },
    ['사과', '20,000원', '12,345원', '101명 구매 완료'],
  ],
  [
    'a coupon price',
    { totalOrderQuantity: 1234, isCouponApplied: true },
    ['사과', '20,000원', '쿠폰가', '12,345원', '1,234명 구매 완료'],
  ],
])('shows the texts of a card with %s', async (_label, changedProps, words) => {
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
  expect(screen.getAllByText(/./).map(({ props }) => String(props.children))).toEqual(words);
});
