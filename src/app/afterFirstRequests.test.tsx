/*
 * Checks that the timeout alone lets the wrapped app draw, since nothing here calls
 * `beginDrawing`.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { afterFirstRequests } from './afterFirstRequests';

test('a phone that never tells whose session it has still draws what explains that', async () => {
  const App = afterFirstRequests(() => <Text>shop</Text>);
  await render(<App />);
  expect(await screen.findByText('shop')).toBeTruthy();
});
