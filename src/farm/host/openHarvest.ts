import { mainStack } from '../../navigation/mainStack';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { pollForChange } from '../../stores/sync/pollForChange';
import { hideToast, showToast } from '../../stores/user/toast';

const loadingMessage = '수확할 작물을 찾고 있어요.';
/** Most responses arrive before this delay ends, so users rarely see the toast. */
const toastDelayMs = 500;

export function parseHarvestUrl(url: string, marker: string) {
  const [crop = ''] = /^[a-z\d]*/i.exec(url.split(marker)[1] ?? '') ?? [];
  return { crop, key: url.split('&key=')[1] };
}

/**
 * Opens the harvest list, or the product of the last harvest. Never interrupts another screen, where the user may be
 * paying.
 */
export async function openHarvest(url: string, price: number | null, isLast: boolean) {
  const marker = isLast ? '#lastHarvestPurchase' : '#openGrovio';
  const { crop, key } = parseHarvestUrl(url, marker);
  const isHere = mainStack.createStayCheck();
  const toastTimer = setTimeout(showToast, toastDelayMs, loadingMessage, 60_000);
  // Polls, because a lagging replica may not know yet that the crop is ripe.
  const response = await pollForChange(
    () => BackendApis.getGrovioItemId(crop, isLast, price),
    ({ data }) => Boolean(data) || !isHere(),
  );
  clearTimeout(toastTimer);
  hideToast(loadingMessage);
  const itemId = response?.data;
  if (!isHere()) return;
  if (!isLast) GameStore.setGrovioItemType(crop);
  if (!itemId) return alert('일시적인 오류가 생겼어요. 잠시 후에 다시 시도해 주세요!');
  if (!isLast)
    return mainStack.navigate('GrovioHarvestScreen', {
      itemId,
      enteringComponent: 'Grovio_Harvest',
      groviokey: key,
    });
  const label = `Grovio_lastHarvestPurchase_${crop}`;
  mainStack.navigate('ProductDetailScreen', {
    itemId,
    groviokey: key,
    enteringComponent: label,
    initialComponent: label,
    isFrom: label,
  });
}
