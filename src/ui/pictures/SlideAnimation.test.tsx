import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SlideAnimation } from './SlideAnimation';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows the whole content after its height has changed', () => {
  render(
    <SlideAnimation isVisible>
      <Text>배너</Text>
    </SlideAnimation>,
  );
  for (const height of [120, 260]) {
    fireEvent(screen.getByText('배너'), 'layout', { nativeEvent: { layout: { height } } });
    act(() => jest.advanceTimersByTime(300));
    expect(screen.toJSON()).toMatchObject({ props: { style: { height } } });
  }
});
