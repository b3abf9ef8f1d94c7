import { useRef, useState } from 'react';
import { FlatList, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { StoredPicture } from '../platform/StoredPicture';
import { haptic } from '../platform/vibration';
import { ColorPalette } from '../ui/ColorPalette';
import { GrayText } from '../ui/GrayText';
import { IconButton } from '../ui/IconButton';
import { resize } from '../ui/resize';
import { showRewardToast } from '../ui/showRewardToast';
import { Touchable } from '../ui/Touchable';
import { WhiteText } from '../ui/WhiteText';
import { pickTreasures, treasureEnd } from './treasures';

type Quest = 'adTreasureHuntIndividual' | 'adTreasureHuntComplete';

/** Answers whether the farming game has given the reward. */
async function claim(questType: Quest, shownMs: number): Promise<boolean> {
  const answer = await BackendApis.clearDailyEventQuest({ event: 'selmuV2', questType });
  if (answer?.status !== 200 || !answer.data?.success) return false;
  haptic('soft');
  if (answer.data.rewardInfo) showRewardToast(answer.data.rewardInfo, shownMs);
  return true;
}

interface SlideProps {
  picture: string;
  text: string;
  button: string;
  /** Answers whether there is nothing left to press. */
  onPress: () => Promise<boolean>;
}

function Slide({ picture, text, button, onPress }: SlideProps) {
  const [state, setState] = useState<'open' | 'busy' | 'done'>('open');
  const press = async () => {
    setState('busy');
    setState((await onPress()) ? 'done' : 'open');
  };
  return (
    <>
      <StoredPicture style={styles.picture} uri={resize(picture, 780)} />
      <View style={styles.words}>
        <GrayText text="셀무이 나타났어요!" />
        <WhiteText fontSize={22} fontWeight="bold" lineHeight={30} numberOfLines={2} text={text} />
        <Touchable
          disabled={state !== 'open'}
          onPress={press}
          style={[styles.button, state === 'done' && styles.done]}
        >
          <WhiteText fontSize={16} fontWeight="bold" text={state === 'done' ? '완료됨' : button} />
        </Touchable>
      </View>
    </>
  );
}

/** Treasures of the farming game, one below the other. Each holds a little water, the last one the day's reward. */
export function AdTreasureHuntScreen() {
  const close = useCloseScreen();
  const { top } = useSafeAreaInsets();
  const list = useRef<FlatList<string>>(null);
  const [pictures] = useState(pickTreasures);
  const [height, setHeight] = useState(0);

  const open = async (index: number) => {
    if (!(await claim('adTreasureHuntIndividual', 500))) {
      alert('', '보상을 받지 못했어요. 잠시 후 다시 시도해주세요.');
      return false;
    }
    list.current?.scrollToOffset({ offset: (index + 1) * height, animated: true });
    return true;
  };
  const finish = async () => {
    await claim('adTreasureHuntComplete', 1000);
    close();
    return true;
  };

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <IconButton
        accessibilityLabel="뒤로가기"
        onPress={() => close()}
        size={44}
        source="BackWhite"
        style={styles.back}
      />
      <FlatList
        data={height ? [...pictures, treasureEnd] : []}
        decelerationRate="fast"
        getItemLayout={(_data, index) => ({ length: height, offset: height * index, index })}
        keyExtractor={(_picture, index) => String(index)}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height)}
        ref={list}
        renderItem={({ item: picture, index }) => (
          <View style={{ height }}>
            {index < pictures.length ? (
              <Slide
                button="물 1g 받기"
                onPress={() => open(index)}
                picture={picture}
                text="보물 상자 안에서 물이 나왔어요"
              />
            ) : (
              <Slide
                button="확인"
                onPress={finish}
                picture={picture}
                text="준비된 보물찾기는 여기까지에요"
              />
            )}
          </View>
        )}
        showsVerticalScrollIndicator={false}
        snapToInterval={height}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  back: { backgroundColor: 'transparent' },
  picture: { width: '100%', aspectRatio: 0.86 },
  words: { gap: 8, padding: 20 },
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 12,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
  done: { backgroundColor: ColorPalette.gray60 },
});
