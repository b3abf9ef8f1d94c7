import { AppConfig } from '../../config/AppConfig';
import { useRouteParams } from '../../navigation/useRouteParams';
import { withFocusGuard } from '../../navigation/withFocusGuard';
import { nativeVersion } from '../../platform/device';
import { AuthStore } from '../../stores/AuthStore';
import { UserStore } from '../../stores/UserStore';
import { openEventPageOrAlert } from '../../webview/openEventPageOrAlert';
import type { PageCommand } from '../../webview/pageCommands';
import { useNavigationUnlessCovered } from '../../webview/useNavigationUnlessCovered';
import { AuthenticatedWebPage } from '../AuthenticatedWebPage';
import { fillCartFromPage, type PageOrder } from './fillCartFromPage';
import { createLuckyBoxFromContacts, sendLuckyBox } from './luckyBox';
import { useEventHost } from './useEventHost';
import { usePageLifecycle } from './usePageLifecycle';

/** Shows events that users share, such as gifts for friends. */
export function WebEventPage() {
  const { eventPageMapping } = useRouteParams('WebEventPage');
  const navigation = useNavigationUnlessCovered();
  const { page, commands, overlays } = useEventHost({ hasCallback: false });
  const { ready } = usePageLifecycle(page, () =>
    page.send({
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
    const guardedNavigation = withFocusGuard({
      navigate: navigation.push,
      isFocused: navigation.isFocused,
    });
    return createLuckyBoxFromContacts(() =>
      openEventPageOrAlert(guardedNavigation, {
        screen: 'WebEventPage',
        eventPageName: 'luckyBoxEvent',
      }),
    );
  };

  const pageCommands: PageCommand[] = [
    commands.login,
    commands.shareSheet,
    {
      // Pages send the command with this typo.
      marker: '#uploadContacs',
      duplicateWindowMs: 500,
      allowsFurtherCommands: true,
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
      duplicateWindowMs: 300,
      allowsFurtherCommands: true,
      run: sendLuckyBox,
    },
    {
      marker: '#toOrderMain.',
      hasArgument: true,
      duplicateWindowMs: 300,
      async run({ props }: { props: PageOrder }) {
        if (await fillCartFromPage(props, navigation.isFocused)) navigation.navigate('OrderMain');
      },
    },
  ];

  return (
    <>
      <AuthenticatedWebPage
        commands={pageCommands}
        messages={{ ready }}
        page={page}
        url={eventPageMapping?.redirectUrl}
        userAgent="grovio"
      />
      {overlays}
    </>
  );
}
