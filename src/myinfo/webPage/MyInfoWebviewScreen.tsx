/*
 * Shows ShopWebPage with the route params of MainBMyInfoScreen and a map of handlers keyed by
 * message name. One handler, logImpressionItem, also changes state: the list label from its
 * payload goes into visibleList, and the next render passes it to useInteraction.
 */
import { useMemo, useState } from 'react';
import { ShopWebPage } from '../../hosts/ShopWebPage';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { openOutside } from '../../platform/links';
import { ItemStore } from '../../stores/ItemStore';
import type { PageMessageHandlers } from '../../webview/createPageListener';
import { openOutsideShopCartFlow, openOutsideShopSearch } from '../../webview/openPageSheet';
import { useCloseOrGoBack } from '../../webview/useCloseOrGoBack';
import { useInteraction } from './useInteraction';

const keptParams = ['isFullScreen', 'enteringComponent'];

/**
 * The my-info tab as a web page. The page sends some messages in its own format, so this screen handles them itself.
 */
export function MyInfoWebviewScreen() {
  const close = useCloseOrGoBack();
  const [visibleList, setVisibleList] = useState('');
  useInteraction(visibleList);

  // Rebuilt only when close changes, so a render caused by setVisibleList doesn't by itself hand
  // ShopWebPage a new object.
  const ownMessages = useMemo<PageMessageHandlers>(
    () => ({
      // A missing count and a count of 0 both become 1; a message without data is ignored.
      pop: ({ data }) => data && close(data.payload?.count || 1),
      // The nested url wins over the top-level one, and a message with neither is ignored.
      externalBrowser: ({ data }) => {
        const url = data.data?.url ?? data.url;
        if (url) openOutside(url).catch(() => alert('유효하지 않은 URL입니다.'));
      },
      openCartBottomSheet: ({ data }) => {
        if (data.urls && data.cartInfo)
          openOutsideShopCartFlow({ ...data, titles: data.titleArray });
      },
      openBottomSheetForNaverSearch: ({ data }) =>
        openOutsideShopSearch({ ...data, script: data.injectedJavascript }),
      logImpressionItem: ({ payload }) => {
        ItemStore.addImpressionItems(payload);
        setVisibleList(payload.isFrom ?? 'Webview');
      },
    }),
    [close],
  );

  return (
    <ShopWebPage
      withheldParams={keptParams}
      customMessages={ownMessages}
      params={useRouteParams('MainBMyInfoScreen')}
    />
  );
}
