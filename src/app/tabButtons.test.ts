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
] as const)('a second press on "%s" leads to the top of its own list', (label, list) => {
  const scrolled: unknown[] = [];
  for (const name of ['contents', 'category', 'my'] as const)
    tabScrollRefs[name] = { scrollToOffset: ({ offset }) => scrolled.push([name, offset]) };
  button(label).pressAgain!();
  expect(scrolled).toEqual([[list, 0]]);
});

test.each([
  ['a member the contents', { needsLogin: false }, false, 'MainBottomTabNavigator'],
  ['a guest the sign-in', { needsLogin: true }, false, 'MainBMyInfoScreen'],
  ['a guest the coupons of new members, if there are any', { needsLogin: true }, true, undefined],
])('the tab of contents shows %s', (_label, user, newCustomerModal, screen) => {
  UserStore.changeUserInfo(user);
  UserStore.setToggles([{ newCustomerModal }] as never);
  button('콘텐츠').open({ navigate } as unknown as AppNavigation);
  expect(navigate.mock.lastCall?.[0]).toBe(screen);
  expect(UserStore.showSignUpModal).toBe(newCustomerModal);
});
