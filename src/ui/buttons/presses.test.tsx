/*
 * Checks that pressable components expose the right role and state to screen readers and react to
 * a tap. A table covers the common case: find the element by role, press it and count the calls.
 * Separate tests cover a disabled button, the limit of an avatar group and the hook that reports
 * changed values.
 */
import { fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { WindowInTest } from '../../platform/WindowInTest';
import { useStateChanged } from '../hooks/useStateChanged';
import { CheckBoxFullButton } from '../inputs/CheckBoxFullButton';
import { PhotoPickerRow } from '../inputs/PhotoPickerRow';
import { SwitchRow } from '../inputs/SwitchRow';
import { ListHeader } from '../lists/ListHeader';
import { Avatar } from '../pictures/Avatar';
import { AvatarGroup } from '../pictures/AvatarGroup';
import { ItemScreenTitleText } from '../screens/ItemScreenTitleText';
import { MyInfoTitleText } from '../screens/MyInfoTitleText';
import { PicturePage } from '../screens/PicturePage';
import { ChoiceButton } from './ChoiceButton';
import { FullWidthButton } from './FullWidthButton';

/**
 * The rows share these mocks, so the call counts have to be cleared between tests for
 * `toHaveBeenCalledTimes(1)` to hold.
 */
const onPress = jest.fn();
/**
 * For components with a second action. It proves that a tap on one part doesn't also trigger the
 * other.
 */
const onPressOther = jest.fn();

// `options` narrows the search by name, state or value. An empty object checks only the role.
test.each<[label: string, role: string, options: object, ReactElement]>([
  [
    'a SwitchRow that is on',
    'checkbox',
    { name: '알림', checked: true },
    <SwitchRow isOn key="" onPress={onPress} text="알림" />,
  ],
  [
    'a SwitchRow that is off',
    'checkbox',
    { name: '알림', checked: false },
    <SwitchRow isOn={false} key="" onPress={onPress} text="알림" />,
  ],
  [
    'a selected CheckBoxFullButton',
    'radio',
    { checked: true },
    <CheckBoxFullButton checked key="" onPress={onPress} text="카드" />,
  ],
  [
    'an unselected CheckBoxFullButton',
    'radio',
    { checked: false },
    <CheckBoxFullButton key="" onPress={onPress} text="카드" />,
  ],
  [
    'a selected ChoiceButton for a tab',
    'tab',
    { selected: true },
    <ChoiceButton isSelected key="" onPress={onPress} role="tab" style={{}} text="식품" />,
  ],
  [
    'an unselected ChoiceButton for a value',
    'radio',
    { checked: false },
    <ChoiceButton
      isSelected={false}
      key=""
      onPress={onPress}
      role="radio"
      style={{}}
      text="식품"
    />,
  ],
  [
    'a FullWidthButton',
    'button',
    { name: '다음' },
    <FullWidthButton key="" onPress={onPress} text="다음" />,
  ],
  [
    'the button of a PhotoPickerRow',
    'button',
    { name: '사진 업로드', value: { text: '2장' } },
    <PhotoPickerRow
      key=""
      photos={[]}
      pickPhotos={onPress}
      removePhoto={onPressOther}
      storedPhotos={['a', 'b']}
    />,
  ],
  [
    'the button of a PicturePage',
    'button',
    { name: '시작하기' },
    <PicturePage
      buttonStyle={{}}
      buttonText="시작하기"
      key=""
      onPressButton={onPress}
      pictures={[['a', '소개', 1]]}
    />,
  ],
  [
    'the note in an ItemScreenTitleText',
    'button',
    { name: '판매자 안내' },
    <ItemScreenTitleText
      flexEndText="판매자 안내"
      key=""
      onPress={onPressOther}
      onPressFlexEndComponent={onPress}
      text="문의"
    />,
  ],
  ['a ListHeader', 'button', {}, <ListHeader key="" onPress={onPress} title="특가" />],
  [
    'a MyInfoTitleText',
    'button',
    {},
    <MyInfoTitleText key="" more moreText="전체" onPress={onPress} text="주문" />,
  ],
])('%s has a role for screen readers, and reacts to a tap', (_label, role, options, element) => {
  render(<WindowInTest>{element}</WindowInTest>);
  // `getByRole` throws if no element or more than one matches, so this line already tests the role
  // and the state. The cast only satisfies the type checker.
  fireEvent.press(screen.getByRole(role as 'button', options));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onPressOther).not.toHaveBeenCalled();
});

test('a disabled FullWidthButton ignores taps', () => {
  render(<FullWidthButton disabled onPress={onPress} red text="다음" />);
  // The press starts at the text and looks for a handler further up, as a real tap would.
  fireEvent.press(screen.getByText('다음'));
  expect(onPress).not.toHaveBeenCalled();
});

test('AvatarGroup shows only the first images of a large group', () => {
  render(
    <AvatarGroup max={2}>
      {['a', 'b', 'c'].map((name) => (
        <Avatar key={name} source={name} />
      ))}
    </AvatarGroup>,
  );
  // Reads the props of the rendered `Avatar` elements, in tree order. With `max` at 2, the third
  // name must not appear.
  const faces = screen.UNSAFE_getAllByType(Avatar).map(({ props }) => props.source);
  expect(faces).toEqual(['a', 'b']);
});

test('useStateChanged reports each change of the value', () => {
  // Hides the shared mock of the same name, so this test counts only its own calls.
  const onPress = jest.fn();
  const { rerender } = renderHook(
    ({ value }: { value: string }) => useStateChanged(value, onPress),
    {
      initialProps: { value: 'a' },
    },
  );
  // The first render only sets the starting value and isn't a change.
  expect(onPress).not.toHaveBeenCalled();
  // Starting from 'a', the first 'a' changes nothing, 'b' is reported, the second 'b' is not, and
  // the return to 'a' is reported again. That leaves two calls.
  for (const value of ['a', 'b', 'b', 'a']) rerender({ value });
  expect(onPress.mock.calls).toEqual([['b'], ['a']]);
});
