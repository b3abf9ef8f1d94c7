import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { UserStore } from '../../stores/UserStore';
import type { PageMessage } from '../../webview/PageMessage';
import type { WebPage } from '../../webview/WebPage';

/** Calls `onFirstReady` when the page is ready, and again after another user has signed in. */
export function usePageLifecycle(page: WebPage, onFirstReady: () => unknown) {
  const navigation = useNavigation();
  const initializedUserId = useRef<string>(undefined);
  const handlesBackKey = useRef(false);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        page.sendToAnyPage({ type: 'exit', data: {} });
      }),
    [navigation, page],
  );

  return {
    ready({ data }: PageMessage) {
      const options = data?.webscreenOptions;
      if (options) handlesBackKey.current = Boolean(options.hardwareBackPressEnabled);
      const { _id } = UserStore.userInfo;
      if (initializedUserId.current === _id) return undefined;
      initializedUserId.current = _id;
      return onFirstReady();
    },
    onBackKey: () =>
      handlesBackKey.current && page.sendBackKey({ type: 'hardwareBackPress', data: {} }),
  };
}
