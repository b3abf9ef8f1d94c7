import { observer } from 'mobx-react-lite';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { GlobalBottomSheetStore } from '../GlobalBottomSheetStore';
import { parsePageMessage } from '../PageMessage';
import { OutsideShopCartFlow } from './OutsideShopCartFlow';
import { PageSheet } from './PageSheet';

const close = () => GlobalBottomSheetStore.setVisible(false);

/** The page inside may be anybody's. All that it can do here is close the sheet. */
const handleMessage = ({ nativeEvent }: WebViewMessageEvent) => {
  if (parsePageMessage(nativeEvent.data)?.type === 'close') close();
};

/** Another page over whatever screen is open, in the layout that was asked for. */
export const GlobalWebViewBottomSheet = observer(function GlobalWebViewBottomSheet() {
  const { sheet } = GlobalBottomSheetStore;
  if (!sheet.visible) return null;
  const Layout = sheet.isFrom === 'cartBottomSheet' ? OutsideShopCartFlow : PageSheet;
  return <Layout key={sheet.request} onClose={close} onMessage={handleMessage} sheet={sheet} />;
});
