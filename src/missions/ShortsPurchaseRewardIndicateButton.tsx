import { ImageManager } from '../ui/ImageManager';
import { FloatingRewardMark } from './FloatingRewardMark';

/** Says that the short-video service rewards a purchase. */
export const ShortsPurchaseRewardIndicateButton = () => (
  <FloatingRewardMark>
    <ImageManager source="ShortsSmallCoin" style={{ width: 60, height: 61 }} />
  </FloatingRewardMark>
);
