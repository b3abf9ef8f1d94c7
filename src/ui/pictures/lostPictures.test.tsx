import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { View } from 'react-native';
import { send } from '../../net/send';
import { appStateInTest } from '../../platform/appStateInTest';
import { RemotePicture } from '../../platform/RemotePicture';
import { Avatar } from './Avatar';

const address = 'https://pictures.example/1.png';
const request = () => send('https://shop.example/orders').catch(() => {});
const minutes = (count: number) => act(() => jest.advanceTimersByTimeAsync(count * 60_000));

test.each([
  ['the connection', <RemotePicture key="product" uri={address} />, async () => request()],
  [
    'the user',
    <Avatar key="face" source={address} />,
    async (tellState: ReturnType<typeof appStateInTest>) => tellState('active'),
  ],
])(
  'retries a failed image with backoff, and at once when %s is back',
  async (_label, picture, retriggerLoad) => {
    jest.useFakeTimers();
    jest.spyOn(Math, 'random').mockReturnValue(0.5);
    const tellState = appStateInTest();
    let hasLine = false;
    const requestTimes: number[] = [];
    jest.spyOn(Image, 'prefetch').mockImplementation(async () => {
      requestTimes.push(Date.now());
      return hasLine;
    });
    jest.spyOn(global, 'fetch').mockImplementation(async () => {
      if (!hasLine) throw new Error('no line');
      return new Response('');
    });
    const lostAt = Date.now();
    render(picture);
    const view = () => screen.UNSAFE_getByType(Image).props;
    act(() => view().onError());
    await request();
    await minutes(60);
    expect(view().source).not.toBe(address);
    const delays = requestTimes.map((time, index) => time - (requestTimes[index - 1] ?? lostAt));
    expect(delays.length).toBeGreaterThan(3);
    expect(delays.length).toBeLessThan(12);
    expect(delays).toEqual(delays.toSorted((a, b) => a - b));

    hasLine = true;
    await act(() => retriggerLoad(tellState));
    expect(view().source).toBe(address);
    await minutes(600);
    expect(requestTimes).toHaveLength(delays.length + 1);
  },
);

test('retries a failed image after a reconnect, but less often if the app seems to reconnect all the time', async () => {
  jest.useFakeTimers();
  const prefetch = jest.spyOn(Image, 'prefetch').mockResolvedValue(false);
  const fetch = jest.spyOn(global, 'fetch').mockImplementation(async () => new Response(''));
  const reconnect = async () => {
    fetch.mockRejectedValueOnce(new Error('no line'));
    await request();
    await act(request);
  };
  render(<RemotePicture uri={address} />);
  const view = () => screen.UNSAFE_getByType(Image).props;
  act(() => view().onError());
  // If one of the services is down, the app seems to reconnect all the time.
  for (let count = 0; count < 600; count++) {
    await reconnect();
    await minutes(0.1);
  }
  expect(prefetch.mock.calls.length).toBeLessThan(40);
  expect(view().source).not.toBe(address);
  await minutes(20);
  prefetch.mockResolvedValue(true);
  await reconnect();
  expect(view().source).toBe(address);
});

test('limits the number of retries when many images fail', async () => {
  jest.useFakeTimers();
  const addresses = Array.from({ length: 20 }, (_, index) => `https://pictures.example/${index}`);
  const hasGone = (uri: unknown) => Number(String(uri).split('/').at(-1)) % 2 === 0;
  let hasLine = false;
  const prefetch = jest
    .spyOn(Image, 'prefetch')
    .mockImplementation(async (uri) => hasLine && !hasGone(uri));
  render(
    <View>
      {addresses.map((uri) => (
        <RemotePicture key={uri} uri={uri} />
      ))}
    </View>,
  );
  const views = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props);
  act(() => {
    for (const { onError } of views()) onError();
  });
  hasLine = true;
  await minutes(0.5);
  expect(views().filter(({ source }) => addresses.includes(source))).toHaveLength(10);
  expect(prefetch.mock.calls.length).toBeLessThan(4 * addresses.length);
});
