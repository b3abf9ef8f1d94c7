/*
 * Checks that the sign-in view of the my-info tab passes the feature the user came from on to the
 * phone sign-in.
 */
import { screen } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { MyInfoScreen } from './MyInfoScreen';

// The last column is the origin that must arrive. A missing origin and an unknown one both end as
// `myInfo`.
test.each([
  ['gift cards', { origin: 'giftcard' }, 'giftcard'],
  ['the drama page', { origin: 'Drama' }, 'Drama'],
  ['the my-info tab by default', {}, 'myInfo'],
  ['the my-info tab instead of an unknown origin', { origin: 'elsewhere' }, 'myInfo'],
])(
  'the phone sign-in learns from which feature the user came: %s',
  async (_label, params, origin) => {
    // This flag makes the tab show the sign-in instead of the member's view.
    UserStore.changeUserInfo({ needsLogin: true });
    await openScreen(
      { Home: null, MainBMyInfoScreen: MyInfoScreen, LoginPhoneAndAuthScreen: null },
      'MainBMyInfoScreen',
      params,
    );
    // Only the drama origin has a headline of its own; the other three rows share the general one.
    screen.getByLabelText(origin === 'Drama' ? /드라마를 이어 보세요/ : /함께 사면 더 싸요/);
    await press('휴대폰 번호로 계속하기');
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'LoginPhoneAndAuthScreen',
      params: { origin },
    });
  },
);
