import { AppConfig } from '../../config/AppConfig';
import { unlessLeft } from '../../navigation/unlessLeft';
import { useRouteParams } from '../../navigation/useRouteParams';
import { nativeVersion } from '../../platform/device';
import { AuthStore } from '../../stores/AuthStore';
import { UserStore } from '../../stores/UserStore';
import { openEventPageOrTell } from '../../webview/openEventPageOrTell';
import type { PageCommand } from '../../webview/pageCommands';
import { useNavigationOfPage } from '../../webview/useNavigationOfPage';
import { SessionPage } from '../SessionPage';
import { sendLuckyBox, uploadLuckyBoxContacts } from './luckyBox';
import { orderFromPage, type PageOrder } from './orderFromPage';
import { useEventHost } from './useEventHost';
import { usePageReadiness } from './usePageReadiness';

/** Events that live on being passed on: gifts for friends, and products that only their page sells. */
export function WebEventPage() {
  const { eventPageMapping } = useRouteParams('WebEventPage');
  const navigation = useNavigationOfPage();
  const { page, commands, layers } = useEventHost({ hasCallback: false });
  const { ready } = usePageReadiness(page, () =>
    page.tell({
      type: 'userInitialSetting',
      data: {
        _id: UserStore.userInfo._id,
        codepushVersion: AppConfig.codePushVersion,
        appVersion: nativeVersion(),
        token: AuthStore.token,
      },
    }),
  );
  const findFriends = () => {
    const way = unlessLeft({ navigate: navigation.push, isFocused: navigation.isFocused });
    return uploadLuckyBoxContacts(() =>
      openEventPageOrTell(way, { screen: 'WebEventPage', eventPageName: 'luckyBoxEvent' }),
    );
  };

  const pageCommands: PageCommand[] = [
    commands.login,
    commands.shareSheet,
    {
      // The pages write it so.
      marker: '#uploadContacs',
      guardMs: 500,
      goesOn: true,
      run: findFriends,
    },
    commands.authentication,
    commands.goBack,
    commands.pop,
    commands.navigate,
    commands.push,
    commands.pushToItemScreen,
    {
      marker: '#sendLuckyBox.',
      hasArgument: true,
      guardMs: 300,
      goesOn: true,
      run: sendLuckyBox,
    },
    {
      marker: '#toOrderMain.',
      hasArgument: true,
      guardMs: 300,
      async run({ props }: { props: PageOrder }) {
        if (await orderFromPage(props, navigation.isFocused)) navigation.navigate('OrderMain');
      },
    },
  ];

  return (
    <>
      <SessionPage
        commands={pageCommands}
        messages={{ ready }}
        page={page}
        address={eventPageMapping?.redirectUrl}
        userAgent="grovio"
      />
      {layers}
    </>
  );
}
