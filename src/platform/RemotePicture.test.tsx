import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { RemotePicture } from './RemotePicture';

test('after an image has failed to load, shows a placeholder until `uri` changes', () => {
  const picture = () => screen.UNSAFE_getByType(Image).props;
  const [brokenUri, otherUri] = [
    'https://pictures.example/1.png',
    'https://pictures.example/2.png',
  ];
  render(<RemotePicture uri={brokenUri} />);
  expect(picture().source).toBe(brokenUri);
  act(() => picture().onError());
  expect(picture().source).not.toBe(brokenUri);
  screen.rerender(<RemotePicture uri={otherUri} />);
  expect(picture().source).toBe(otherUri);
});
