import { byReference, createStore, extendStore } from '../stores/createStore';

/** Options that a hosted page can set for the sheet, which shows another web page on top of any screen. */
export interface GlobalBottomSheetRequest {
  url?: string;
  /** Determines the layout. */
  isFrom?: string;
  /** In percent of the usable height. */
  bottomSheetHeight?: number;
  /** The pages of a cart flow, with their titles in `titleArray`. */
  urls?: string[];
  titleArray?: { title: string; platform?: string }[];
  tutorial?: unknown[];
  cartInfo?: object;
  injectedJavascript?: string;
  injectedJavaScript?: string;
  /** By default the device's own. */
  userAgent?: string;
  /** "naverSearch" opens the product search in an outside shop. */
  mode?: string;
  onMessageEventName?: string;
}

export type GlobalBottomSheet = Omit<GlobalBottomSheetRequest, 'injectedJavascript'> & {
  visible: boolean;
  /** A new number for each request, so that the sheet starts over. */
  request?: number;
};

const state = createStore({ sheet: byReference<GlobalBottomSheet>({ visible: false }) });

/** State of the sheet that shows web pages on top of any screen. The app shows only one such sheet at a time. */
export const GlobalBottomSheetStore = extendStore(state, {
  /** Shows or hides the sheet with its latest options. */
  setVisible: (visible: boolean) => state.setSheet({ ...state.sheet, visible }),
});
