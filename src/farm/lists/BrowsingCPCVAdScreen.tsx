/*
 * Shows a web page under a countdown and claims a quest reward once the countdown reaches zero.
 * The screen creates the claim and hands it to the header, because there are two ways to trigger
 * it: the header's timer, and a link in the page that leads to a store or an app. The header then
 * swaps the countdown for the claim bar as soon as the claim has a status.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RewardClaimBar } from '../../missions/RewardClaimBar';
import {
  type RewardClaim,
  toRewardClaimResult,
  useRewardClaim,
} from '../../missions/useRewardClaim';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { openOutside } from '../../platform/links';
import { addObjectParticle } from '../../text/addObjectParticle';
import { ColorPalette } from '../../ui/ColorPalette';
import { useInterval } from '../../ui/hooks/useInterval';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { PlainPage } from '../../webview/PlainPage';
import { isStoreOrIntentUrl } from './isStoreOrIntentUrl';

const secondMs = 1000;

/** An advertiser's page. The farming game rewards users who view the page. */
export function BrowsingCPCVAdScreen() {
  const { parsedData } = useRouteParams('BrowsingCPCVAdScreen');
  // The route data may be absent, so the fallback object lets the defaults apply. Without a url
  // the header still counts down, but no page is drawn.
  const {
    url,
    browsingTime = 15,
    rewardType = 'water',
    rewardAmount,
    subparam,
  } = parsedData?.params ?? {};
  const quest = useRewardClaim(
    async () =>
      toRewardClaimResult(
        await BackendApis.questCompleteFromBrowsingCPCVAd({ rewardType, rewardAmount, subparam }),
      ),
    () => alert('', '인터넷 연결이 불안정하여 보상이 지급되지 않았어요. 다시 시도해주세요.'),
  );
  /** Opens an app or its store page, which also completes the quest. */
  const leaveForStore = (targetUrl: string) => {
    // The opening isn't awaited, so the claim starts while the system is still switching apps. The
    // catch turns a failed opening into a message instead of an unhandled rejection.
    openOutside(targetUrl).catch(() => alert('오류', '해당 앱을 열 수 없어요. 다시 시도해주세요.'));
    quest.claim();
  };
  return (
    <View style={styles.screen}>
      <BasicHeader title="구경하기 미션" />
      <BrowsingCPCVAdTimerHeader
        browsingTime={browsingTime}
        quest={quest}
        reward={
          rewardType === 'water' ? `물 ${rewardAmount ?? 30}g` : `비료 ${rewardAmount ?? 30}개`
        }
      />
      {url && (
        <PlainPage
          url={url}
          allowsFullscreenVideo
          mediaPlaybackRequiresUserAction
          onShouldStartLoadWithRequest={({ url: targetUrl }) => {
            // Returning true lets the web view load the address itself. Store and intent addresses
            // return false, because they are handed to the system instead.
            if (!targetUrl || !isStoreOrIntentUrl(targetUrl)) return true;
            leaveForStore(targetUrl);
            return false;
          }}
        />
      )}
    </View>
  );
}

interface TimerProps {
  browsingTime: number;
  reward: string;
  quest: RewardClaim;
}

function BrowsingCPCVAdTimerHeader({ browsingTime, reward, quest }: TimerProps) {
  // The prop sets just the starting value; a later change of browsingTime doesn't restart a
  // running countdown.
  const [secondsLeft, setSecondsLeft] = useState(browsingTime);
  const { status, claim } = quest;
  const hasEnded = secondsLeft <= 0;
  // At zero the delay becomes null, and the lower bound of 0 keeps a late tick from showing a
  // negative number. With 15 seconds, the fifteenth tick gives 0 and ends the countdown.
  useInterval(
    () => setSecondsLeft((seconds) => Math.max(0, seconds - 1)),
    hasEnded ? null : secondMs,
  );
  // Any status holds the claim back, so a reward already requested through a store link isn't
  // requested again when the time runs out.
  const isOpen = hasEnded && !status;
  useEffect(() => {
    if (isOpen) claim();
  }, [isOpen, claim]);
  // A claim made through a store link replaces the countdown early, for example with 9 seconds
  // left. This return has to stay below the hooks, which React must call in the same order on each
  // render.
  if (status) return <RewardClaimBar {...quest} />;
  return (
    <View style={styles.line}>
      <BlackText fontSize={15} text="페이지를 " />
      <RedText fontSize={20} fontWeight="bold" text={secondsLeft} />
      <BlackText fontSize={15} text={` 초간 구경하면 ${addObjectParticle(reward)} 받아요`} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  line: {
    minHeight: 40,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ColorPalette.line,
  },
});
