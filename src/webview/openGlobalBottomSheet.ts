import { type GlobalBottomSheetRequest, GlobalBottomSheetStore } from './GlobalBottomSheetStore';

let requests = 0;

/** Shows a web page on top of the current screen. */
export function openGlobalBottomSheet(request: GlobalBottomSheetRequest) {
  const { injectedJavascript, injectedJavaScript, ...rest } = request;
  GlobalBottomSheetStore.setSheet({
    request: ++requests,
    bottomSheetHeight: 0,
    urls: [],
    titleArray: [],
    tutorial: [],
    cartInfo: {},
    ...rest,
    injectedJavaScript: injectedJavascript || injectedJavaScript,
    visible: true,
  });
}
