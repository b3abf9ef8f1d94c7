import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { UserStore } from '../../stores/UserStore';
import type { PageMessage } from '../../webview/PageMessage';
import type { WebPage } from '../../webview/WebPage';

/**
 * Follows a page from its first word to the end of its screen: greets it once for each user, lets it take the back key if
 * it wants to, and tells it when the screen goes.
 */
export function usePageLifecycle(page: WebPage, greet: () => unknown) {
  const navigation = useNavigation();
  const greetedFor = useRef<string>(undefined);
  const takesBackKey = useRef(false);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        page.tellAnybody({ type: 'exit', data: {} });
      }),
    [navigation, page],
  );

  return {
    ready({ data }: PageMessage) {
      const options = data?.webscreenOptions;
      if (options) takesBackKey.current = Boolean(options.hardwareBackPressEnabled);
      const { _id } = UserStore.userInfo;
      if (greetedFor.current === _id) return undefined;
      greetedFor.current = _id;
      return greet();
    },
    onBackKey: () =>
      takesBackKey.current && page.tellBackKey({ type: 'hardwareBackPress', data: {} }),
  };
}
