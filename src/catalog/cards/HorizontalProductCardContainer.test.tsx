import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../navigation/screensInTest';
import { HorizontalProductCardContainer } from './HorizontalProductCardContainer';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));

test('shows the prices of a product, and calls `onPress` when tapped', async () => {
  const product = {
    _id: 'apple',
    title: '꿀사과',
    totalOrderQuantity: 1234,
    displayRatingScore: 4.5,
    totalRatingCount: 20,
    deal: { tagInfo: { label: '타임특가' } },
    variantGroups: {
      dealVariantGroup: { minTeamPurchasePrice: 9000 },
      originalVariantGroup: { minTeamPurchasePrice: 15_000, minIndividualPurchasePrice: 20_000 },
    },
  };
  const press = jest.fn();
  await openScreen({
    Page: () => <HorizontalProductCardContainer onPress={press} productRef={product as never} />,
  });
  for (const text of ['타임특가', '20,000원', '9,000원', '후기 20', '1,234명 구매 완료'])
    screen.getByText(text);
  fireEvent.press(screen.getByText('꿀사과'));
  expect(press).toHaveBeenCalledTimes(1);
});
