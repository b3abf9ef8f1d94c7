import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryShop } from '../categories/CategoryShop';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import type { Answer } from '../net/service';
import { ItemStore } from '../stores/ItemStore';
import { MissionStore } from '../stores/MissionStore';
import { BasicHeader } from '../ui/BasicHeader';
import { SponsoredBanner } from '../ui/SponsoredBanner';
import { WhiteText } from '../ui/WhiteText';
import { YellowText } from '../ui/YellowText';
import { useBrowsingMission } from './useBrowsingMission';

interface Props {
  mission: BrowsingMission;
  /** The screen's route, by which the list is known if the mission names nothing. */
  screen: string;
  /** Where the reward then is. */
  serviceName: string;
  /** Tells the service that the user has looked long enough. */
  claim: () => Promise<Answer | undefined>;
  /** Without them the screen has neither a search nor categories. */
  searchParams?: SearchScreenParams;
}

const bannerRatio = 91 / 359;

/** What the user has to do for the reward, or where it is. */
const MissionBar = observer(function MissionBar({
  mission: { isTimerOn, timerText = '', rewardText = '' },
  serviceName,
  isBooked,
}: Pick<Props, 'mission' | 'serviceName'> & { isBooked?: boolean }) {
  const seconds = MissionStore.browsingMissionLeftSeconds;
  const isCounting = isTimerOn && isBooked === undefined && seconds > 0;
  const outcome =
    isBooked === undefined
      ? '보상을 확인하고 있어요'
      : isBooked
        ? `축하합니다! ${serviceName}에서 보상을 확인하세요!`
        : '보상을 아직 받지 못했어요';
  return (
    <View style={styles.bar}>
      {isCounting ? (
        <>
          <WhiteText text="상품을 " />
          <YellowText fontSize={18} fontWeight="bold" style={styles.seconds} text={seconds} />
          <WhiteText text={timerText} />
        </>
      ) : (
        <WhiteText text={isTimerOn ? outcome : rewardText} />
      )}
    </View>
  );
});

/** Products by category, for a while of whose browsing a service rewards the user. */
export function CategoryMissionList({ mission, screen, serviceName, claim, searchParams }: Props) {
  const { enteringComponent, source, text } = mission;
  const isBooked = useBrowsingMission(mission, claim);
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent ?? null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);

  return (
    <CategoryShop
      banner={source ? <SponsoredBanner ratio={bannerRatio} source={source} /> : <View />}
      bar={<MissionBar isBooked={isBooked} mission={mission} serviceName={serviceName} />}
      enteringComponent={enteringComponent || undefined}
      header={<BasicHeader border title={text ?? ''} />}
      screenName={screen}
      searchParams={searchParams}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#333333',
  },
  seconds: { fontVariant: ['tabular-nums'] },
});
