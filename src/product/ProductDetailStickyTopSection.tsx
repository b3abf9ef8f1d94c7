import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { finishQuest } from '../farm/finishQuest';
import { MissionBar } from '../missions/MissionBar';
import { QuestCountdown } from '../missions/QuestCountdown';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import { toRewardClaimResult, useRewardClaim } from '../missions/useRewardClaim';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { BackendApis } from '../net/BackendApis';
import { RemotePicture } from '../platform/RemotePicture';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/pictures/resize';

/** Data of a mission in the farming game. */
interface MissionPayload {
  bannerUri?: string;
  referenceId?: string;
  gganbuId?: string;
  loggingRewardName?: string;
  rewardType?: Parameters<typeof BackendApis.grovioGiveReward>[1];
  rewardAmount?: number;
  lastUpdateName?: string;
}

const waterQuests = ['Grovio_eggBreakers', 'Grovio_quizPurchase'];
const pictureOnlyEntries = ['Grovio_sellerStorePurchase', 'Grovio_trendQuiz'];
const browsingMinutes = 0.25;

/** Claims rewards that `finishQuest` doesn't handle. Returns `undefined` if there is no such reward. */
function saveGrovioQuestComplete(
  enteringComponent: string,
  productId: string,
  eggId: string,
  payload: MissionPayload,
) {
  const { gganbuId, loggingRewardName, rewardType, rewardAmount, lastUpdateName } = payload;
  switch (enteringComponent) {
    case 'Grovio_browsingAdQuest':
    case 'ShortFormShop_B':
      return BackendApis.questCompleteFromBrowsingAdItem(productId);
    case 'Grovio_eggBreakers':
      return BackendApis.questCompleteFromGrovioEggBreakers(eggId);
    case 'Grovio_quizPurchase':
      return BackendApis.questCompleteFromGrovioQuizPurchase(productId);
    case 'Grovio_GganbuSurprisePurchase':
      return BackendApis.questCompleteFromGganbuSurprisePurchaseBrowsing(gganbuId ?? '');
  }
  if (loggingRewardName && rewardType && rewardAmount && lastUpdateName) {
    BackendApis.grovioUpdatelastUpdatedAt(lastUpdateName);
    return BackendApis.grovioGiveReward(loggingRewardName, rewardType, rewardAmount);
  }
  return undefined;
}

interface Props {
  productId: string;
  params: ProductDetailScreenParams;
}

export function ProductDetailStickyTopSection({ productId, params }: Props) {
  const { enteringComponent = '', isBannerOnly, data, isTimerOn, timerText, imageSource } = params;
  const payload = (params.payload ?? {}) as MissionPayload;
  const [startedAt] = useState(() => new Date());
  const isWaterQuest = waterQuests.includes(enteringComponent);

  const rewardClaim = useRewardClaim(async () => {
    const mission = payload.referenceId ? await finishQuest(payload.referenceId) : 'unknown';
    const response = saveGrovioQuestComplete(
      enteringComponent,
      productId,
      params.eggId ?? '',
      payload,
    );
    return response ? toRewardClaimResult(await response) : mission;
  });
  const claimStatus = enteringComponent === 'ShortFormShop_C' ? 'paid' : rewardClaim.status;
  const renderCountdown = (rewardText: string) =>
    claimStatus ? (
      <RewardClaimBar {...rewardClaim} status={claimStatus} />
    ) : (
      <MissionBar
        textAfter={rewardText}
        textBefore="상품을 "
        seconds={
          <QuestCountdown
            onTimeEnd={rewardClaim.claim}
            timerMinutes={browsingMinutes}
            timeStamp={startedAt}
          />
        }
      />
    );

  const isShown =
    isBannerOnly ||
    (isTimerOn && !isWaterQuest) ||
    (isWaterQuest && imageSource) ||
    pictureOnlyEntries.includes(enteringComponent);
  if (!isShown) return null;
  return (
    <View style={styles.strip}>
      {isBannerOnly && <Banner uri={data?.imageSource || payload.bannerUri} />}
      {isTimerOn && !isWaterQuest && (
        <>
          <Banner uri={data?.imageSource} />
          {renderCountdown(timerText ?? '초간 구경하면 일반비료 1개를 받아요')}
        </>
      )}
      {isWaterQuest && imageSource && (
        <>
          <Banner uri={imageSource} />
          {isTimerOn && renderCountdown(`초간 구경하면 물 ${params.reward ?? 0}g을 받아요`)}
        </>
      )}
      {pictureOnlyEntries.includes(enteringComponent) && <Banner uri={imageSource} />}
    </View>
  );
}

const Banner = ({ uri }: { uri?: string }) =>
  uri ? <RemotePicture style={styles.banner} uri={resize(uri)} /> : null;

const styles = StyleSheet.create({
  // Leaves room for the round buttons of the page.
  strip: { paddingTop: 56 },
  banner: { width: '100%', aspectRatio: 359 / 91, backgroundColor: ColorPalette.black },
});
