import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tellOfFailedQuest } from '../../missions/tellOfFailedQuest';
import { BackendApis } from '../../net/BackendApis';
import { WhiteText } from '../../ui/WhiteText';
import { WhiteTextTimer } from '../../ui/WhiteTextTimer';

interface Props {
  questStatus: 'waiting' | 'available' | 'done';
  state?: 'before' | 'now' | 'after';
  nextHour?: number;
}

const browsingMinutes = 0.5;

/** What the farming game gives to whoever looks around during the sale. */
export function RenderBrowsingTopBar({ questStatus, state, nextHour }: Props) {
  const [reward, setReward] = useState<'open' | 'given' | 'failed'>('open');
  const end = async () => {
    setReward('given');
    const answer = await BackendApis.questCompleteFromTenMinDealBrowsing();
    if (answer?.status === 200) return;
    setReward('failed');
    tellOfFailedQuest();
  };

  const words = () => {
    if (reward === 'given') return <Line text="보상 지급 완료! 상품을 구경해보실래요?" />;
    if (state === 'now' && questStatus === 'available' && reward === 'open')
      return (
        <>
          <Line text="상품을 " />
          <Countdown onTimeEnd={end} />
          <Line text="초간 구경하면 물 10~30g을 받아요" />
        </>
      );
    if (state === 'after') return <Line text={`${nextHour}시 오픈예정`} />;
    if (state === 'before') return <Line text="10분 핫딜 운영 시간에만 미션이 가능해요" />;
    return <Line text="상품을 구매하면 물 최대 2000g, 고급비료 최대 10개 받아요" />;
  };
  return <View style={styles.bar}>{words()}</View>;
}

const Line = ({ text }: { text: string }) => <WhiteText fontSize={15} text={text} />;

function Countdown({ onTimeEnd }: { onTimeEnd: () => void }) {
  const [startedAt] = useState(() => new Date());
  return (
    <WhiteTextTimer
      color="#FFF1A1"
      fontSize={24}
      interval={1000}
      onlySeconds
      onTimeEnd={onTimeEnd}
      timerMinutes={browsingMinutes}
      timeStamp={startedAt}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 40,
    backgroundColor: '#212121',
  },
});
