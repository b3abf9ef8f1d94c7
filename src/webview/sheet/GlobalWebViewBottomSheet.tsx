import { observer } from 'mobx-react-lite';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { GlobalBottomSheetStore } from '../GlobalBottomSheetStore';
import { parsePageMessage } from '../PageMessage';
import { OutsideShopCartFlow } from './OutsideShopCartFlow';
import { PageSheet } from './PageSheet';

const close = () => GlobalBottomSheetStore.setVisible(false);

/** Handles only the message `close`, because the sheet may show any website. */
const handleMessage = ({ nativeEvent }: WebViewMessageEvent) => {
  if (parsePageMessage(nativeEvent.data)?.type === 'close') close();
};

export const GlobalWebViewBottomSheet = observer(function GlobalWebViewBottomSheet() {
  const { sheet } = GlobalBottomSheetStore;
  if (!sheet.visible) return null;
  const Layout = sheet.isFrom === 'cartBottomSheet' ? OutsideShopCartFlow : PageSheet;
  return <Layout key={sheet.request} onClose={close} onMessage={handleMessage} sheet={sheet} />;
});
