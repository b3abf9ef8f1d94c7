import { byReference, createStore } from '../stores/createStore';

/** What a page may ask of the sheet that shows another web page over any screen. */
export interface GlobalBottomSheetRequest {
  url?: string;
  /** Chooses the layout. */
  isFrom?: string;
  /** Per cent of the usable height. */
  bottomSheetHeight?: number;
  /** The pages of a flow, with their titles. */
  urls?: string[];
  titleArray?: { title: string; platform?: string }[];
  tutorial?: unknown[];
  cartInfo?: object;
  injectedJavascript?: string;
  injectedJavaScript?: string;
  /** Without one the page sees the device's own. */
  userAgent?: string;
  /** "naverSearch" opens the sheet for products of an outside shop. */
  mode?: string;
  onMessageEventName?: string;
}

type GlobalBottomSheet = Omit<GlobalBottomSheetRequest, 'injectedJavascript'> & {
  visible: boolean;
};

/** There is one such sheet in the application; the main stack draws it. */
export const GlobalBottomSheetStore = createStore({
  sheet: byReference<GlobalBottomSheet>({ visible: false }),
});

/** Shows another web page over whatever screen is open. Nothing of an earlier request stays. */
export function openGlobalBottomSheet(request: GlobalBottomSheetRequest) {
  const { injectedJavascript, injectedJavaScript, ...rest } = request;
  GlobalBottomSheetStore.setSheet({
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

/** Shows or hides the sheet as it was last asked for. */
export const showGlobalBottomSheet = (visible: boolean) =>
  GlobalBottomSheetStore.setSheet({ ...GlobalBottomSheetStore.sheet, visible });
