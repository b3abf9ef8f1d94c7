import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode } from 'react';
import { USER_DATA_SCREENS } from '../navigation/routes';
import { UserStore } from '../stores/UserStore';
import { screenLayout } from '../ui/screens/screenLayout';

/** Remounts the screen when the user changes, so that the screen loads the new user's data. */
const UserDataScreen = observer(function UserDataScreen({ children }: { children: ReactNode }) {
  return <Fragment key={UserStore.userId}>{children}</Fragment>;
});

export const mainStackLayout = ({
  route,
  children,
}: {
  route: { name: string };
  children: ReactNode;
}) =>
  screenLayout({
    children:
      route.name in USER_DATA_SCREENS ? <UserDataScreen>{children}</UserDataScreen> : children,
  });
