import { byReference, createStore, extendStore } from '../stores/createStore';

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

export type GlobalBottomSheet = Omit<GlobalBottomSheetRequest, 'injectedJavascript'> & {
  visible: boolean;
  /** Another one for each request: the sheet then starts over. */
  request?: number;
};

const state = createStore({ sheet: byReference<GlobalBottomSheet>({ visible: false }) });

/** There is one sheet for other web pages in the application; the main stack draws it. */
export const GlobalBottomSheetStore = extendStore(state, {
  /** Shows or hides the sheet as it was last asked for. */
  setVisible: (visible: boolean) => state.setSheet({ ...state.sheet, visible }),
});
