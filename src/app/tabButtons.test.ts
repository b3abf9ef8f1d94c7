import { tabScrollRefs } from '../navigation/tabScrollRefs';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { tabButtons } from './tabButtons';

const navigate = jest.fn();
const button = (label: string) => tabButtons.find((each) => each.label === label)!;

test.each([
  ['콘텐츠', 'contents'],
  ['카테고리', 'category'],
  ['내 정보', 'my'],
] as const)('tapping the open tab "%s" scrolls its list to the top', (label, list) => {
  const scrolled: unknown[] = [];
  // Registers all three lists, so that scrolling a wrong or additional list would also be
  // recorded.
  for (const name of ['contents', 'category', 'my'] as const)
    tabScrollRefs[name] = { scrollToOffset: ({ offset }) => scrolled.push([name, offset]) };
  button(label).pressAgain!();
  expect(scrolled).toEqual([[list, 0]]);
});

test.each([
  ['the contents to a member', { needsLogin: false }, false, 'MainBottomTabNavigator'],
  ['the sign-in to a guest', { needsLogin: true }, false, 'MainBMyInfoScreen'],
  [
    'the coupons for new members to a guest, if there are any',
    { needsLogin: true },
    true,
    undefined,
  ],
])('the contents tab shows %s', (_label, user, newCustomerModal, screen) => {
  UserStore.changeUserInfo(user);
  UserStore.setToggles([{ newCustomerModal }] as never);
  button('콘텐츠').open({ navigate } as unknown as AppNavigation);
  // The coupon case expects no navigation at all, so calls from the earlier cases must have been
  // cleared.
  expect(navigate.mock.lastCall?.[0]).toBe(screen);
  expect(UserStore.showSignUpModal).toBe(newCustomerModal);
});
