import type { PictureName } from '../../ui/pictures/ImageManager';

interface RewardProgram {
  title: string;
  banner: PictureName;
  enteringComponent: string;
}

/** Shops of the farming game, by `grovioRewardType`. Purchases in these shops earn a reward. */
export const farmRewardPrograms: Record<string, RewardProgram> = {
  basic: {
    title: '그로비오',
    banner: 'GrovioBannerBasic',
    enteringComponent: 'Grovio_purchaseRewardScreen',
  },
  dailyPurchaseWater: {
    title: '그로비오',
    banner: 'GrovioBannerWaterPurchase',
    enteringComponent: 'Grovio_DailyPurchaseWaterRewardScreen',
  },
  newbieWater: {
    title: '그로비오 새친구 전용',
    banner: 'NewbiePurchaseBanner',
    enteringComponent: 'Grovio_newbiePurchaseWaterRewardScreen',
  },
  secretScratch: {
    title: '그로비오 비밀복권',
    banner: 'GrovioScretScrathBanner',
    enteringComponent: 'Grovio_secretScratchRewardScreen',
  },
  luckydraw: {
    title: '그로비오 럭키드로우',
    banner: 'GrovioBannerLuckydraw',
    enteringComponent: 'Grovio_luckydrawPurchaseRewardScreen',
  },
  puppy: {
    title: '그로비오 바둑이',
    banner: 'GrovioBannerPuppy',
    enteringComponent: 'Grovio_puppyPurchaseRewardScreen',
  },
  purchaseForGganbu: {
    title: '짝그로 품앗이',
    banner: 'PurchaseForGganbu',
    enteringComponent: 'Grovio_purchaseForGganbuRewardScreen',
  },
  cherryPickPurchaseReward: {
    title: '그로비오',
    banner: 'cherryPickPurchaseReward',
    enteringComponent: 'Grovio_cherryPickPurchaseRewardScreen',
  },
};
