/*
 * Checks when a review reveals its author's picture, how its details are formatted and that the
 * user can report it. `useFragment` is replaced by a function that returns its record, so the
 * tests pass plain objects as refs and need no Relay environment.
 */
import { render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { ProductDetailScreenReviewItem } from './ProductDetailScreenReviewItem';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));
/**
 * Collects the avatar's source as text, so a test can look for the file name whatever shape the
 * source has. The name must start with `mock`, because Jest hoists `jest.mock` above this line and
 * rejects other outer variables in its factory.
 */
const mockPortrait = jest.fn();
jest.mock('../ui/pictures/Avatar', () => ({
  Avatar: ({ source }: { source: unknown }) => {
    mockPortrait(JSON.stringify(source));
    return null;
  },
}));

// After the label come `isAnonymous`, `needsPrivacyProtection` and the expected visibility. Either
// flag alone must hide the picture.
test.each([
  ['shows the avatar of its author', false, false, true],
  ['hides the avatar if the author is anonymous', true, false, false],
  ['hides the avatar on a product that needs privacy', false, true, false],
])('a review %s', async (_label, isAnonymous, needsPrivacyProtection, isShown) => {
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
  // `Avatar` has to render with a defined source even when the picture is hidden; otherwise there
  // would be no text to search and the test would fail.
  expect(mockPortrait.mock.lastCall![0].includes('face.jpg')).toBe(isShown);
});

test('shows the details of a review, and lets the user report it', async () => {
  // Answers the dialog at once with its report button, or with the first button if none has that
  // label.
  const dialog = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    (buttons?.find(({ text }) => text === '신고하기') ?? buttons?.[0])?.onPress?.();
  });
  const report = jest.spyOn(BackendApis, 'reportAbusiveReviews').mockResolvedValue(undefined);
  const review = {
    _id: 'review',
    body: '달아요.',
    createdAt: '2026-03-01T20:30:00Z',
    updatedAt: '2026-03-04T20:30:00Z',
    optionsText: ['빨강', 'L'],
    extraDetails: [
      { label: '키', value: '165cm' },
      { label: '몸무게', value: '52kg' },
    ],
    actor: { _id: 'author', name: '이보람' },
  };
  await render(
    <ProductDetailScreenReviewItem
      needsPrivacyProtection={false}
      onPressContent={() => {}}
      reviewRef={review as never}
      sellerRef={{ _id: 'farm', displayName: '들찬농장' } as never}
    />,
  );
  // The last letter of the name is masked. The date comes from `updatedAt`, and 20:30 UTC on 4
  // March is already 5 March in Korea.
  for (const text of ['이보*', '2026-03-05', '판매자 : 들찬농장', '빨강, L', '165cm / 52kg'])
    screen.getByText(text);
  await press('신고/차단');
  expect(dialog).toHaveBeenCalled();
  expect(report).toHaveBeenCalledWith('review');
});
