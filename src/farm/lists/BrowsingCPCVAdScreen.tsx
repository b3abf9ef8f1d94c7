import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { questOutcome } from '../../missions/questOutcome';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { openOutside } from '../../platform/links';
import { asObject } from '../../text/asObject';
import { BasicHeader } from '../../ui/BasicHeader';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { RedText } from '../../ui/RedText';
import { useInterval } from '../../ui/useInterval';
import { PlainPage } from '../../webview/PlainPage';
import { isStoreAddress } from './isStoreAddress';

const secondMs = 1000;

/** The page of an advertiser, and what the farming game pays for looking at it. */
export function BrowsingCPCVAdScreen() {
  const { parsedData } = useRouteParams('BrowsingCPCVAdScreen');
  const {
    url,
    browsingTime = 15,
    rewardType = 'water',
    rewardAmount,
    subparam,
  } = parsedData?.params ?? {};
  const report = async () => {
    const reward = { rewardType, rewardAmount, subparam };
    const answer = await BackendApis.questCompleteFromBrowsingCPCVAd(reward);
    const isBooked = answer?.status === 200;
    if (!isBooked)
      alert('', '인터넷 연결이 불안정하여 보상이 지급되지 않았어요. 다시 시도해주세요.', [
        { text: '확인' },
      ]);
    return isBooked;
  };
  /** A press that leads to the advertiser's application counts as well. */
  const leaveForStore = (address: string) => {
    openOutside(address).catch(() =>
      alert('오류', '해당 앱을 열 수 없어요. 다시 시도해주세요.', [{ text: '확인' }]),
    );
    report();
  };
  return (
    <View style={styles.screen}>
      <BasicHeader title="구경하기 미션" />
      <BrowsingCPCVAdTimerHeader
        browsingTime={browsingTime}
        handleTimeEnd={report}
        reward={
          rewardType === 'water' ? `물 ${rewardAmount ?? 30}g` : `비료 ${rewardAmount ?? 30}개`
        }
      />
      {url && (
        <PlainPage
          address={url}
          allowsFullscreenVideo
          mediaPlaybackRequiresUserAction
          onShouldStartLoadWithRequest={({ url: address }) => {
            if (!address || !isStoreAddress(address)) return true;
            leaveForStore(address);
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
  handleTimeEnd: () => Promise<boolean>;
}

function BrowsingCPCVAdTimerHeader({ browsingTime, reward, handleTimeEnd }: TimerProps) {
  const [left, setLeft] = useState(browsingTime);
  const [isBooked, setIsBooked] = useState<boolean>();
  const isOver = left <= 0;
  useInterval(() => setLeft(left - 1), isOver ? null : secondMs);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reported once
  useEffect(() => {
    if (isOver) handleTimeEnd().then(setIsBooked);
  }, [isOver]);
  return (
    <View style={styles.line}>
      {!isOver ? (
        <>
          <BlackText fontSize={15} text="페이지를 " />
          <RedText fontSize={20} fontWeight="bold" text={left} />
          <BlackText fontSize={15} text={` 초간 구경하면 ${asObject(reward)} 받아요`} />
        </>
      ) : (
        <BlackText fontSize={15} text={questOutcome(isBooked)} />
      )}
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
