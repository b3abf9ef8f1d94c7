import { render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { DoubleProfileImage } from './DoubleProfileImage';
import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';
import { ProfileImageWithName } from './ProfileImageWithName';

const pictures = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source);
const placeholderPicture = IMAGE_MANAGER_SOURCES.EmptyProfile;
const face = (name: string) => `https://pictures.example/${name}.png`;

test('DoubleProfileImage shows the first two members of a team', () => {
  const membersInfo = ['이보람', '정다온', '김주미'].map((userName, index) => ({
    userId: userName,
    userName,
    userImageUri: face(String(index)),
  }));
  render(<DoubleProfileImage membersInfo={membersInfo} names size={24} teamDealThreshold={5} />);
  expect(pictures()).toEqual([
    expect.stringContaining('/0.png'),
    expect.stringContaining('/1.png'),
  ]);
  screen.getByText('이보*');
  screen.getByText('(3/5명)');
  screen.rerender(
    <DoubleProfileImage membersInfo={membersInfo} needsPrivacyProtection size={24} />,
  );
  expect(pictures()).toEqual([placeholderPicture, placeholderPicture]);
});

const person = { userName: '이보람', userImageUri: face('own') };

test('ProfileImageWithName shows the numbers of friends and reviews in the big layout, unless they are 0 or unknown', () => {
  render(<ProfileImageWithName {...person} big myFriends={[1, 2]} myReviews={[1, 2, 3]} />);
  expect(pictures()).toEqual([expect.stringContaining('/own.png')]);
  screen.getByText(/친구 +2명 +리뷰 +3개/);
  screen.rerender(<ProfileImageWithName {...person} big myFriends={[]} />);
  expect(screen.queryByText(/친구|리뷰/)).toBeNull();
});

test('ProfileImageWithName hides the face of an anonymous person', () => {
  render(<ProfileImageWithName {...person} isAnonymous />);
  expect(pictures()).toEqual([placeholderPicture]);
});

test('ProfileImageWithName marks members of the review program', () => {
  const reviewer = (isReviewExperienceItem: boolean) => (
    <ProfileImageWithName characteristicItem={{ isReviewExperienceItem }} small userName="이보람" />
  );
  render(reviewer(true));
  screen.getByText('후기체험단');
  screen.rerender(reviewer(false));
  expect(screen.queryByText('후기체험단')).toBeNull();
});
