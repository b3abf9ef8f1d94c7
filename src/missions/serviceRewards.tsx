/*
 * Maps the entry label of a user to the rewarding service behind it, and from there to that
 * service's badges, cancellation warning and purchase report. `getServiceReward` is the way in: it
 * resolves the label through `entryPointOf` and looks the service up in one constant table.
 * `ServiceRewardBadge` builds on it and renders the badge for one location, or nothing.
 */
import type { ComponentType } from 'react';
import { entryPointOf, type RewardingService } from '../navigation/entryPoint';
import { BackendApis } from '../net/BackendApis';
import type { IdempotencyKey } from '../net/idempotencyKeys';
import type { ServiceResponse } from '../net/service';
import { UserStore } from '../stores/UserStore';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { FloatingRewardBadge } from './FloatingRewardBadge';

const createRewardBadge = (source: PictureName, noticeOpacity?: number) =>
  function PurchaseRewardIndicateButton() {
    return (
      <FloatingRewardBadge noticeOpacity={noticeOpacity}>
        <ImageManager source={source} style={{ width: 60, height: 61 }} />
      </FloatingRewardBadge>
    );
  };

/**
 * Used for two services: `Shorts` shows it on the product page and `Drama` on the journey.
 */
export const ShortsPurchaseRewardIndicateButton = createRewardBadge('ShortsSmallCoin', 0.8);
const PemziPurchaseRewardIndicateButton = createRewardBadge('PemziIndicateIcon');
const KeshoPurchaseRewardIndicateButton = createRewardBadge('KeshoIndicateIcon');
const TreasureHuntPurchaseRewardIndicateButton = createRewardBadge('TreasureHuntIndicateIcon');
const JolvyPurchaseRewardIndicateButton = createRewardBadge('JolvyIndicateIcon');

interface ServiceReward {
  /** Badges that promise a reward. */
  badges: { journey?: ComponentType; product?: ComponentType };
  /** Shown before the user cancels a purchase, because the service may take the reward back. */
  warning: string | undefined;
  /** Notifies the service of a purchase. Resolves to `undefined` without a response. */
  reportPurchase?: (
    label: string,
    orderId: string,
    price: number,
    id: IdempotencyKey,
  ) => Promise<ServiceResponse | undefined>;
}

/**
 * The `Record` type makes the compiler demand an entry for each `RewardingService`. A service
 * without badges still needs an empty `badges` object, because `ServiceRewardBadge` reads a
 * location from it without a check.
 */
const serviceRewards: Record<RewardingService, ServiceReward> = {
  Grovio: {
    badges: {},
    warning:
      '그로비오 보상을 받은 이후, 결제 취소가 반복될 경우 그로비오 보상이 회수되며 그로비오 이용이 제한돼요.',
  },
  CheckIn: {
    badges: {},
    warning:
      '출석체크 보상을 받은 이후 결제 취소 시 보상이 회수되며, 반복될 경우 출석체크 이용이 제한될 수 있어요.',
    // The label comes first here but third in the backend call.
    reportPurchase: (label, orderId, price, id) =>
      BackendApis.logCheckInPurchase(orderId, price, label, id),
  },
  Shorts: {
    badges: { product: ShortsPurchaseRewardIndicateButton },
    warning:
      '비디오 보상을 받은 이후 결제 취소 시 보상이 회수되며, 반복될 경우 비디오 이용이 제한될 수 있어요.',
    async reportPurchase(label, orderId, _price, id) {
      const response = await BackendApis.purchaseShortsReward(label, orderId, id);
      // Only the presence of a response counts here, not its status. Without one the flag keeps
      // its value, and if the request rejects, this line is skipped and the caller gets the
      // rejection.
      if (response) UserStore.setShortsReload(true);
      return response;
    },
  },
  Drama: { badges: { journey: ShortsPurchaseRewardIndicateButton }, warning: undefined },
  Pemzi: { badges: { journey: PemziPurchaseRewardIndicateButton }, warning: undefined },
  Jolvy: { badges: { journey: JolvyPurchaseRewardIndicateButton }, warning: undefined },
  Kesho: { badges: { journey: KeshoPurchaseRewardIndicateButton }, warning: undefined },
  TreasureHunt: {
    badges: { journey: TreasureHuntPurchaseRewardIndicateButton },
    warning: undefined,
  },
  Lokri: { badges: {}, warning: undefined },
};

/**
 * Returns `undefined` if the label leads to no service, so callers have to chain with `?.`. For
 * example, 'Shorts_Search_clip' leads to the `Shorts` entry, while 'SearchScreen' leads to none.
 */
export function getServiceReward(label?: string | null): ServiceReward | undefined {
  const { service } = entryPointOf(label);
  return service && serviceRewards[service];
}

export function ServiceRewardBadge({
  label,
  location,
}: {
  label?: string | null;
  location: keyof ServiceReward['badges'];
}) {
  // Two cases end in `undefined` and render nothing: no service for the label, or a service
  // without a badge at this location, such as `Shorts` on the journey.
  const Badge = getServiceReward(label)?.badges[location];
  return Badge ? <Badge /> : null;
}
