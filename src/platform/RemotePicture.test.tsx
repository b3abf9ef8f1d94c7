import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { RemotePicture } from './RemotePicture';

test('a failed image shows a placeholder, and a new `uri` shows the new image', () => {
  const picture = () => screen.UNSAFE_getByType(Image).props;
  const [brokenUri, otherUri] = [
    'https://pictures.example/1.png',
    'https://pictures.example/2.png',
  ];
  render(<RemotePicture uri={brokenUri} />);
  expect(picture().source).toBe(brokenUri);
  act(() => picture().onError());
  expect(picture().source).toEqual(require('../../assets/images/Icons/MissingPicture.png'));
  screen.rerender(<RemotePicture uri={otherUri} />);
  expect(picture().source).toBe(otherUri);
});
