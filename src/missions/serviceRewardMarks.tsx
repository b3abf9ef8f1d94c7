/*
 * Builds one component per service, each showing that service's picture at 60 by 61 inside a
 * `FloatingRewardMark`. `markOf` runs once for each export when the module loads, so picture and
 * notice opacity are fixed then and the components take no props.
 */
import { ImageManager } from '../ui/ImageManager';
import { FloatingRewardMark } from './FloatingRewardMark';

/** Says that a service rewards a purchase. */
const markOf = (source: string, noticeOpacity?: number) =>
  function ServiceRewardMark() {
    return (
      <FloatingRewardMark noticeOpacity={noticeOpacity}>
        <ImageManager source={source} style={{ width: 60, height: 61 }} />
      </FloatingRewardMark>
    );
  };

/**
 * The only mark that sets a notice opacity. The others pass `undefined` on to
 * `FloatingRewardMark`.
 */
export const ShortsPurchaseRewardIndicateButton = markOf('ShortsSmallCoin', 0.8);
export const PemziPurchaseRewardIndicateButton = markOf('PemziIndicateIcon');
export const KeshoPurchaseRewardIndicateButton = markOf('KeshoIndicateIcon');
export const TreasureHuntPurchaseRewardIndicateButton = markOf('TreasureHuntIndicateIcon');
export const JolvyPurchaseRewardIndicateButton = markOf('JolvyIndicateIcon');
