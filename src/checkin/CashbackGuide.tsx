/*
 * Shows the cashback guide as one picture across the window, with its message repeated as
 * alternative text.
 */
import { RemotePicture } from '../platform/RemotePicture';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';

export function CashbackGuide() {
  // A width of 343 gives a height of 343 / 0.343 = 1000.
  const { width } = useZumivoWindowDimensions();
  return (
    <RemotePicture
      alt="캐시백 상품을 구매하면 배송이 끝난 뒤 상품에 적힌 만큼 뮤렌이 쌓이고, 뮤렌 상점에서 쿠폰으로 바꿀 수 있어요."
      fit="contain"
      style={{ width, height: width / 0.343 }}
      uri={resize(pictureUrls.cashBackGuide)}
    />
  );
}
