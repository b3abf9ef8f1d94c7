import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { CategoryShop } from '../../categories/CategoryShop';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { MissionBar, missionHighlightColor } from '../../missions/MissionBar';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { useJourneyBlock } from '../../stores/item/useJourneyBlock';
import { timeOf } from '../../text/inKorea';
import { BasicHeader } from '../../ui/BasicHeader';
import { useServerClockOffset } from '../../ui/useServerTime';
import { WhiteTextTimer } from '../../ui/WhiteTextTimer';
import { farmRewardTypes } from './farmRewardTypes';
import { loadRewardCountdown, type RewardCountdown } from './loadRewardCountdown';

const screenName = 'GrovioPurchaseScreen';

/** A shop of the farming game that pays for a purchase, by the programme for which a page has opened it. */
export function GrovioPurchaseScreen() {
  const { grovioRewardType = 'basic', data } = useRouteParams('GrovioPurchaseScreen');
  const programme = Object.hasOwn(farmRewardTypes, grovioRewardType)
    ? farmRewardTypes[grovioRewardType]
    : undefined;
  const enteringComponent = programme?.enteringComponent;
  usePreventGrovioAbusing(true);
  useJourneyBlock(enteringComponent ?? null);
  return (
    <CategoryShop
      banner={{ source: programme?.banner, isSponsored: true }}
      bar={<RewardCountdownBar grovioRewardType={grovioRewardType} />}
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={programme?.title} />}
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
    </CategoryShop>
  );
}

/** Two of the programmes are open only for a time. */
function RewardCountdownBar({ grovioRewardType }: { grovioRewardType: string }) {
  const [entry, setEntry] = useState<RewardCountdown | 'over'>();
  const [hasEnded, setHasEnded] = useState(false);
  const navigation = useNavigation();
  const lead = useServerClockOffset();
  useFocusEffect(
    useCallback(() => {
      loadRewardCountdown(grovioRewardType).then(setEntry);
    }, [grovioRewardType]),
  );
  if (grovioRewardType !== 'newbieWater' && grovioRewardType !== 'secretScratch') return null;
  if (hasEnded || entry === 'over') return <MissionBar before="이제 재입장이 불가합니다" />;
  if (!entry || lead === undefined) return <MissionBar before="상품 준비중... " />;
  return (
    <MissionBar
      after={entry.after}
      before={entry.before}
      seconds={
        <WhiteTextTimer
          color={missionHighlightColor}
          fontSize={18}
          interval={1000}
          onTimeEnd={() => {
            setHasEnded(true);
            // Nobody is disturbed who is just paying.
            if (navigation.isFocused()) alert('', '지금 구매하지 않으면 이제 재입장이 불가해요!');
          }}
          timerMinutes={entry.minutes}
          timeStamp={timeOf(entry.since) - lead}
        />
      }
    />
  );
}
