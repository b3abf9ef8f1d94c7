import { FloatingRewardMark } from './FloatingRewardMark';
import { ImageManager } from './ImageManager';

/** Says that the short-video service rewards a purchase. */
export const ShortsPurchaseRewardIndicateButton = () => (
  <FloatingRewardMark>
    <ImageManager source="ShortsSmallCoin" style={{ width: 60, height: 61 }} />
  </FloatingRewardMark>
);
