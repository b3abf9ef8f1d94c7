import { withFocusGuard } from './withFocusGuard';

test.each([
  ['navigates if the screen is still focused', true, true, 1],
  ['does not navigate if the user has left the screen', true, false, 0],
  ['navigates if the screen was already unfocused when the user tapped', false, false, 1],
])('after the response, %s', (_label, isFocusedAtPress, isFocusedAtResponse, times) => {
  const navigate = jest.fn();
  const isFocused = jest
    .fn()
    .mockReturnValueOnce(isFocusedAtPress)
    .mockReturnValue(isFocusedAtResponse);
  withFocusGuard({ navigate, isFocused }).navigate('GrovioMain', {});
  expect(navigate).toHaveBeenCalledTimes(times);
});
