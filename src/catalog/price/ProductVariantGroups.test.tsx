/*
 * Checks what a screen reader says for the struck-through price, with and without a label on the
 * card.
 */
import { render, screen } from '@testing-library/react-native';
import { ProductVariantGroups } from './ProductVariantGroups';
import { priceLabel } from './priceLabel';

test.each([
  ['contains the amount if the card has no label', undefined, '정가 20,000원'],
  ["begins with the card's label if the card has one", '3번째 상품', '3번째 상품 가격'],
])('the screen reader text of the former price %s', async (_card, accessibilityLabel, name) => {
  // The saving of 5,000 won matters: without one, `FormerPrice` renders nothing and the query for
  // "20,000원" finds no element.
  const price = { price: 15_000, individualPurchasePrice: 20_000, label: priceLabel({}) };
  await render(<ProductVariantGroups {...price} accessibilityLabel={accessibilityLabel} />);
  expect(screen.getByText('20,000원').props.accessibilityLabel).toBe(name);
});
