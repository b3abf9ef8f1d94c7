/*
 * Checks that a `CatalogCell` whose card throws renders no text, and that the same mounted cell
 * recovers when it gets another card.
 */
import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { CatalogCell } from './CatalogCell';

jest.mock('./cards/CatalogProductCard', () => ({
  CatalogProductCard: ({ item }: { item: { title?: string } }) => {
    // Jest lifts `jest.mock` above the imports, so the factory loads its modules itself.
    const { Text } = jest.requireActual('react-native');
    if (!item.title) throw new Error('This card cannot be drawn.');
    return jest.requireActual('react').createElement(Text, null, item.title);
  },
}));

test('if a card throws, its cell stays empty until the list uses the cell for another card', async () => {
  // React logs errors that a boundary catches, which would clutter the output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const cell = (product: object) => (
    <CatalogCell
      card={{ product } as unknown as ComponentProps<typeof CatalogCell>['card']}
      detailParams={{}}
      row={0}
    />
  );
  const { rerender } = await render(cell({}));
  expect(screen.queryByText(/./)).toBeNull();
  await rerender(cell({ title: '사과' }));
  screen.getByText('사과');
});
