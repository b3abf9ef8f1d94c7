import { ImageManager } from '../ui/ImageManager';
import { FloatingRewardMark } from './FloatingRewardMark';

/** Says that a service rewards a purchase. */
const markOf = (source: string) =>
  function ServiceRewardMark() {
    return (
      <FloatingRewardMark>
        <ImageManager source={source} style={{ width: 60, height: 61 }} />
      </FloatingRewardMark>
    );
  };

export const ShortsPurchaseRewardIndicateButton = markOf('ShortsSmallCoin');
export const PemziPurchaseRewardIndicateButton = markOf('PemziIndicateIcon');
export const KeshoPurchaseRewardIndicateButton = markOf('KeshoIndicateIcon');
export const TreasureHuntPurchaseRewardIndicateButton = markOf('TreasureHuntIndicateIcon');
export const JolvyPurchaseRewardIndicateButton = markOf('JolvyIndicateIcon');
