import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { COUPON_BADGE } from './badges';
import { ProductItemCardBase } from './ProductItemCardBase';

type Props = ComponentProps<typeof ProductItemCardBase>;

const card: Props = { title: '사과', originalPrice: 20000, salePrice: 12345.5, discountRate: 38 };

test.each<[string, Partial<Props>, string[]]>([
  ['shows the discount rate', {}, ['38%', '12,345원', '후기 0']],
  [
    'shows the coupon label instead of the discount rate',
    { isCouponAppliedPrice: true },
    ['쿠폰가', '12,345원', '후기 0'],
  ],
  [
    'shows the score, the coupon badge and the ad badge',
    { ratingScore: 4.7, ratingCount: 1234, badges: [COUPON_BADGE], showAdBadge: true },
    ['38%', '12,345원', '4.7', '후기 1,234', '쿠폰', 'AD'],
  ],
])('%s', async (_, changedProps, words) => {
  await render(<ProductItemCardBase {...card} {...changedProps} />);
  const texts = screen.getAllByText(/./).map(({ props }) => String(props.children));
  expect(texts).toEqual(['사과', '20,000원', ...words]);
});

test('hides the original price and the discount rate if the sale price is higher', async () => {
  await render(<ProductItemCardBase {...card} discountRate={-5} salePrice={21000} />);
  expect(screen.getByText('21,000원')).toBeTruthy();
  expect(screen.queryByText(/%|20,000/)).toBeNull();
});
