import type { ComponentType } from 'react';
import { entryOf, type Service } from '../navigation/entry';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { UserStore } from '../stores/UserStore';
import { ImageManager, type PictureName } from '../ui/ImageManager';
import { FloatingRewardMark } from './FloatingRewardMark';

const createMark = (source: PictureName, noticeOpacity?: number) =>
  function PurchaseRewardIndicateButton() {
    return (
      <FloatingRewardMark noticeOpacity={noticeOpacity}>
        <ImageManager source={source} style={{ width: 60, height: 61 }} />
      </FloatingRewardMark>
    );
  };

export const ShortsPurchaseRewardIndicateButton = createMark('ShortsSmallCoin', 0.8);
const PemziPurchaseRewardIndicateButton = createMark('PemziIndicateIcon');
const KeshoPurchaseRewardIndicateButton = createMark('KeshoIndicateIcon');
const TreasureHuntPurchaseRewardIndicateButton = createMark('TreasureHuntIndicateIcon');
const JolvyPurchaseRewardIndicateButton = createMark('JolvyIndicateIcon');

interface ServiceReward {
  /**
   * Says that a purchase is rewarded: over every screen while the service's list lies open below, if that list calls
   * `useJourneyBlock` with its label, or on the page of a product that was opened from there. Nothing where lists and
   * product page have a mark of their own.
   */
  marks: { journey?: ComponentType; product?: ComponentType };
  /** Read before a purchase is cancelled: the reward goes with it. Some services say nothing of it. */
  warning: string | undefined;
  /** For a service that waits to hear of the purchase. */
  reportPurchase?: (label: string, order: Order) => unknown;
}

/** What buyers see and read of the reward for a purchase. */
const serviceRewards: Record<Service, ServiceReward> = {
  Grovio: {
    marks: {},
    warning:
      '그로비오 보상을 받은 이후, 결제 취소가 반복될 경우 그로비오 보상이 회수되며 그로비오 이용이 제한돼요.',
  },
  CheckIn: {
    marks: {},
    warning:
      '출석체크 보상을 받은 이후 결제 취소 시 보상이 회수되며, 반복될 경우 출석체크 이용이 제한될 수 있어요.',
    reportPurchase: (label, { _id, itemInfo }) =>
      BackendApis.logCheckInPurchase(_id!, itemInfo.teamPurchasePrice, label),
  },
  Shorts: {
    marks: { product: ShortsPurchaseRewardIndicateButton },
    warning:
      '비디오 보상을 받은 이후 결제 취소 시 보상이 회수되며, 반복될 경우 비디오 이용이 제한될 수 있어요.',
    async reportPurchase(label, { _id }) {
      await BackendApis.purchaseShortsReward(label, _id!);
      UserStore.setShortsReload(true);
    },
  },
  Drama: { marks: { journey: ShortsPurchaseRewardIndicateButton }, warning: undefined },
  Pemzi: { marks: { journey: PemziPurchaseRewardIndicateButton }, warning: undefined },
  Jolvy: { marks: { journey: JolvyPurchaseRewardIndicateButton }, warning: undefined },
  Kesho: { marks: { journey: KeshoPurchaseRewardIndicateButton }, warning: undefined },
  TreasureHunt: {
    marks: { journey: TreasureHuntPurchaseRewardIndicateButton },
    warning: undefined,
  },
  Lokri: { marks: {}, warning: undefined },
};

export function serviceRewardOf(label?: string | null): ServiceReward | undefined {
  const { service } = entryOf(label);
  return service && serviceRewards[service];
}

export function ServiceRewardMark({
  label,
  location,
}: {
  label?: string | null;
  location: keyof ServiceReward['marks'];
}) {
  const Mark = serviceRewardOf(label)?.marks[location];
  return Mark ? <Mark /> : null;
}
