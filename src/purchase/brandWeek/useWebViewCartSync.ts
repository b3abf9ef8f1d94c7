/*
 * Lets the brand week's web page control the app's floating cart. The hook decides from the page's
 * URL whether it is active, and its handler then checks the sender, parses the message and checks
 * its type. An accepted message changes the store or starts polling the cart, and is then passed
 * to `onSuccess`.
 */
import { useCallback } from 'react';
import { isAllowedOrigin } from '../../config/isAllowedOrigin';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { BRAND_WEEK_PROMO_PATH } from './brandWeekEntry';
import { pollCartCount } from './useBrandWeekCart';
import { BrandWeekStore } from './useBrandWeekStore';

const types = ['BRAND_WEEK_ADD_TO_CART', 'BRAND_WEEK_HIDE_CART', 'BRAND_WEEK_SHOW_CART'] as const;

/** A message from a web page of the brand week. */
export interface WebViewToAppMessage {
  type: (typeof types)[number];
  [member: string]: unknown;
}

/**
 * Optional chaining covers null and undefined, and other JSON values without a known `type` simply
 * don't match.
 */
export const isWebViewToAppMessage = (value: unknown): value is WebViewToAppMessage =>
  types.includes((value as WebViewToAppMessage | null)?.type as never);

/**
 * Also accepts the cart and option sheet pages, unlike `checkIsBrandWeekPromoMainPage`, so their
 * messages are handled too.
 */
export const isBrandWeekPromoUrl = (url?: string | null): boolean =>
  Boolean(url?.includes(BRAND_WEEK_PROMO_PATH));

interface Options {
  url?: string | null;
  enabled?: boolean;
  onError?: (error: Error) => void;
  onSuccess?: (message: WebViewToAppMessage) => void;
}

/** Updates the floating cart after messages from the brand week's web page. Pass each message to `handleMessage`. */
export function useWebViewCartSync({ url, enabled = true, onError, onSuccess }: Options = {}) {
  const isPromoPage = isBrandWeekPromoUrl(url);
  const isEnabled = enabled && isPromoPage;

  const handleMessage = useCallback(
    ({ nativeEvent }: WebViewMessageEvent) => {
      // Two URLs matter here: `url` from the options decides whether the hook is active, and the
      // event's own URL must pass the origin check.
      if (!isEnabled || !isAllowedOrigin(nativeEvent.url)) return;
      try {
        const message: unknown = JSON.parse(nativeEvent.data);
        // Valid JSON of another kind is skipped silently, without a call to `onError` or
        // `onSuccess`.
        if (!isWebViewToAppMessage(message)) return;
        if (message.type === 'BRAND_WEEK_ADD_TO_CART') pollCartCount();
        else if (message.type === 'BRAND_WEEK_HIDE_CART') BrandWeekStore.hideFloatingCart();
        else BrandWeekStore.showFloatingCart();
        // Runs without waiting for the cart poll, so the new count may not be there yet. An
        // exception thrown by this callback ends up in `onError` as well.
        onSuccess?.(message);
      } catch (error) {
        onError?.(error instanceof Error ? error : new Error('Message parsing failed'));
      }
    },
    [isEnabled, onError, onSuccess],
  );
  return { handleMessage, isPromoPage, isEnabled };
}
