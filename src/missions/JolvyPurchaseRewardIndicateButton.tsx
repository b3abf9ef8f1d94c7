import { ImageManager } from '../ui/ImageManager';
import { FloatingRewardMark } from './FloatingRewardMark';

/** Says that the games reward a purchase. */
export const JolvyPurchaseRewardIndicateButton = () => (
  <FloatingRewardMark>
    <ImageManager source="JolvyIndicateIcon" style={{ width: 60, height: 61 }} />
  </FloatingRewardMark>
);
