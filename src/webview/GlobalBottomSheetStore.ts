import { byReference, createStore, extendStore } from '../stores/createStore';

/** Options of the sheet. Most of them come from our own web pages. */
export interface GlobalBottomSheetRequest {
  url?: string;
  /** Determines the sheet's layout. */
  isFrom?: string;
  /** In percent of the usable height. */
  bottomSheetHeight?: number;
  /** URLs of other shops' pages, which the sheet shows one after another. */
  urls?: string[];
  titleArray?: { title: string; platform?: string }[];
  tutorial?: unknown[];
  cartInfo?: object;
  injectedJavascript?: string;
  injectedJavaScript?: string;
  userAgent?: string;
  /** "naverSearch" lets the user search for a product in another shop. */
  mode?: string;
  onMessageEventName?: string;
}

export type GlobalBottomSheet = Omit<GlobalBottomSheetRequest, 'injectedJavascript'> & {
  visible: boolean;
  /** The number of the `openGlobalBottomSheet` call. A new number resets the sheet's state. */
  request?: number;
};

const state = createStore({ sheet: byReference<GlobalBottomSheet>({ visible: false }) });

/** State of the sheet that shows web pages on top of any screen. */
export const GlobalBottomSheetStore = extendStore(state, {
  /** Shows the sheet again with its latest options, or hides it. */
  setVisible: (visible: boolean) => state.setSheet({ ...state.sheet, visible }),
});
