import { withFocusGuard } from './withFocusGuard';

test.each([
  ['still there', true, true, 1],
  ['gone on', true, false, 0],
  ['sent here by a screen that has closed', false, false, 1],
])(
  'the answer comes to somebody who is %s',
  (_label, isFocusedAtPress, isFocusedAtResponse, times) => {
    const navigate = jest.fn();
    const isFocused = jest
      .fn()
      .mockReturnValueOnce(isFocusedAtPress)
      .mockReturnValue(isFocusedAtResponse);
    withFocusGuard({ navigate, isFocused }).navigate('GrovioMain', {});
    expect(navigate).toHaveBeenCalledTimes(times);
  },
);
