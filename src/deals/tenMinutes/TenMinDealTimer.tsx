import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { TenMinDealTimeInfo } from '../../net/endpoints/deals';
import { MissionStore } from '../../stores/MissionStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { RedText } from '../../ui/text/RedText';
import { WhiteText } from '../../ui/text/WhiteText';
import { useServerTime } from '../../ui/timers/useServerTime';
import { useValueWhileFocused } from '../../ui/visibility/useValueWhileFocused';
import { getNextOpeningHour, tenMinDealState } from './tenMinDealState';

interface Props {
  times?: TenMinDealTimeInfo;
  isFloating?: boolean;
}

export const TenMinDealTimer = observer(function TenMinDealTimer({
  times,
  isFloating = false,
}: Props) {
  const state = useServerTime((now) => times && tenMinDealState(now, times));
  const hour = useServerTime((now) => times && getNextOpeningHour(now, times));
  const [minutes, seconds = ''] = useValueWhileFocused(() => MissionStore.tenMinDealTimeLeft).split(
    ' ',
  );
  const size = isFloating ? 16 : 19;
  const renderText = (text: string) => <WhiteText fontSize={size} fontWeight="bold" text={text} />;

  const renderContent = () => {
    if (state === 'before')
      return renderText(`${hour}시${isFloating ? ' 시작 예정' : '에 특가가 시작됩니다'}`);
    if (state === 'after') return renderText('종료되었어요');
    if (!minutes) return renderText('초저가 10분 핫딜');
    if (isFloating)
      return (
        <>
          <WhiteText fontSize={23} fontWeight="900" text={`${minutes}:${seconds}`} />
          <WhiteText fontSize={18} fontWeight="bold" text="후 종료" />
        </>
      );
    return (
      <>
        {renderText('종료까지')}
        {[
          [minutes, '분'],
          [seconds, '초'],
        ].map(([value, unit]) => (
          <View key={unit} style={styles.time}>
            <View style={styles.box}>
              <RedText color="#D93A32" fontSize={25} fontWeight="900" text={value} />
            </View>
            <RedText fontSize={16} text={unit} />
          </View>
        ))}
        {renderText('남았어요')}
      </>
    );
  };
  return (
    <View pointerEvents="none" style={isFloating ? styles.pill : styles.bar}>
      {renderContent()}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 64,
    backgroundColor: '#1B2140',
  },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  box: {
    minWidth: 48,
    alignItems: 'center',
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: ColorPalette.white,
  },
  pill: {
    position: 'absolute',
    flexDirection: 'row',
    bottom: 50,
    left: 16,
    minWidth: 170,
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 18,
    borderRadius: 25,
    backgroundColor: '#D93A32',
    boxShadow: '0 2px 6px #00000040',
  },
});
