import { render, screen } from '@testing-library/react-native';
import { priceLabel } from '../catalog/price/priceLabel';
import { DealPrice } from './DealPrice';

test.each([
  [6000, ['6,000원 할인']],
  [0, []],
  [-500, []],
])('shows the saving only if it is positive: %i won', async (saving, texts) => {
  await render(<DealPrice label={priceLabel({})} price={9000} saving={saving} />);
  expect(screen.queryAllByText(/할인$/).map(({ props }) => props.children)).toEqual(texts);
});
