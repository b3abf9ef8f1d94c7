import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode } from 'react';
import type { MainStackRoute } from '../navigation/routes';
import { UserStore } from '../stores/UserStore';
import { screenLayout } from '../ui/screenLayout';

/** They show what one user has, and nobody types there. */
const ownScreens: readonly string[] = [
  'ArrivedItemsScreen',
  'CheckInCouponScreen',
  'CouponListScreen',
  'DailyCheckInCashBackHistoryScreen',
  'FindFriendsInContactsScreen',
  'FriendScreen',
  'GifticonScreen',
  'GrovioMain',
  'MyOrderListScreen',
  'OrderDetailScreen',
  'OrderQuestionSelection',
  'PrePayItemsScreen',
  'QuestionScreen',
  'QuestionTabNavigator',
  'RefundExchangeScreen',
  'TotalItemReviewScreen',
  'gameTest',
] satisfies MainStackRoute[];

/** Begins anew for another user. */
const OwnScreen = observer(function OwnScreen({ children }: { children: ReactNode }) {
  return <Fragment key={UserStore.userId}>{children}</Fragment>;
});

/** The layout of every full screen. One that stays open while somebody else signs in loads what they have. */
export const mainStackLayout = ({
  route,
  children,
}: {
  route: { name: string };
  children: ReactNode;
}) =>
  screenLayout({
    children: ownScreens.includes(route.name) ? <OwnScreen>{children}</OwnScreen> : children,
  });
