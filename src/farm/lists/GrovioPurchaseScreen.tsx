/*
 * Shows the shop for one reward program of the farming game, with a bar that tells how long the
 * user may still come back. The reward type from the route picks the program, and its entering
 * component then goes to the journey block, the product query, the search and the shop. The bar
 * works on its own: it loads its countdown on focus, waits for the server clock offset, and
 * switches to a closing message when the time is over.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ServiceShop } from '../../categories/ServiceShop';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { MissionBar, missionHighlightColor } from '../../missions/MissionBar';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { toEpochMs } from '../../text/toKoreanTime';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useServerClockOffset } from '../../ui/timers/useServerTime';
import { WhiteTextTimer } from '../../ui/timers/WhiteTextTimer';
import { farmRewardPrograms } from './farmRewardPrograms';
import { loadRewardCountdown, type RewardCountdown } from './loadRewardCountdown';

const screenName = 'GrovioPurchaseScreen';

/** Shop of the farming game. `grovioRewardType` selects the reward for purchases. */
export function GrovioPurchaseScreen() {
  const { grovioRewardType = 'basic', data } = useRouteParams('GrovioPurchaseScreen');
  // Object.hasOwn keeps inherited keys out: a type such as 'toString' would otherwise yield a
  // function from the prototype. An unknown type gives undefined, and the screen still renders,
  // without a title or a banner source.
  const program = Object.hasOwn(farmRewardPrograms, grovioRewardType)
    ? farmRewardPrograms[grovioRewardType]
    : undefined;
  const enteringComponent = program?.enteringComponent;
  usePreventGrovioAbusing(true);
  useSetJourneyBlock(enteringComponent ?? null);
  return (
    <ServiceShop
      banner={{ source: program?.banner, isSponsored: true }}
      bar={<RewardCountdownBar grovioRewardType={grovioRewardType} />}
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={program?.title} />}
      isFrom={
        grovioRewardType === 'dailyPurchaseWater'
          ? `${enteringComponent}#bottomSheetPurchaseMission`
          : undefined
      }
      queryVariables={{ initialComponent: enteringComponent }}
      placeholderType={data?.placeholderType ?? 'grovioDefault'}
      screenName={screenName}
      searchParams={{ grovioEnteringComponent: enteringComponent }}
    >
      <GrovioPurchaseRewardIndicateButton />
    </ServiceShop>
  );
}

/** Countdown of the two reward programs that are open for a limited time. */
function RewardCountdownBar({ grovioRewardType }: { grovioRewardType: string }) {
  const [countdown, setCountdown] = useState<RewardCountdown | 'over'>();
  // Nothing sets this back to false, so the closing message stays until the bar unmounts, even if
  // a reload on focus brings a new countdown.
  const [hasEnded, setHasEnded] = useState(false);
  const navigation = useNavigation();
  const clockOffset = useServerClockOffset();
  useFocusEffect(
    useCallback(() => {
      loadRewardCountdown(grovioRewardType).then(setCountdown);
    }, [grovioRewardType]),
  );
  // This return has to stay below the hooks, because React needs them in the same order on each
  // render.
  if (grovioRewardType !== 'newbieWater' && grovioRewardType !== 'secretScratch') return null;
  if (hasEnded || countdown === 'over') return <MissionBar textBefore="이제 재입장이 불가합니다" />;
  // The offset is compared with undefined because 0 is a valid offset. A truthiness test would
  // leave the bar on its loading text for a device whose clock is exact.
  if (!countdown || clockOffset === undefined) return <MissionBar textBefore="상품 준비중... " />;
  // Subtracting the offset shifts the start from server time to the device's clock, so a wrong
  // device clock doesn't change the time left.
  return (
    <MissionBar
      textAfter={countdown.textAfter}
      textBefore={countdown.textBefore}
      seconds={
        <WhiteTextTimer
          color={missionHighlightColor}
          fontSize={18}
          interval={1000}
          onTimeEnd={() => {
            setHasEnded(true);
            // No alert on top of another screen, because the user may be paying there.
            if (navigation.isFocused()) alert('', '지금 구매하지 않으면 이제 재입장이 불가해요!');
          }}
          timerMinutes={countdown.minutes}
          timeStamp={toEpochMs(countdown.startedAt) - clockOffset}
        />
      }
    />
  );
}
