import { render, screen } from '@testing-library/react-native';
import { ProductDetailScreenReviewItem } from './ProductDetailScreenReviewItem';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));
const mockPortrait = jest.fn();
jest.mock('../ui/Avatar', () => ({
  Avatar: ({ source }: { source: unknown }) => {
    mockPortrait(JSON.stringify(source));
    return null;
  },
}));

test.each([
  ['shows the face of its author', false, false, true],
  ['hides it from everybody if the author wants that', true, false, false],
  ['hides it on a product that is private', false, true, false],
])('a review %s', async (_what, isAnonymous, needsPrivacyProtection, isShown) => {
  mockPortrait.mockClear();
  const actor = { _id: 'author', name: '이보람', thumbnailUrl: 'https://pictures.test/face.jpg' };
  await render(
    <ProductDetailScreenReviewItem
      needsPrivacyProtection={needsPrivacyProtection}
      onPressContent={() => {}}
      reviewRef={{ _id: 'review', body: '달아요.', isAnonymous, actor } as never}
      sellerRef={null}
    />,
  );
  screen.getByText('달아요.');
  expect(mockPortrait.mock.lastCall![0].includes('face.jpg')).toBe(isShown);
});
