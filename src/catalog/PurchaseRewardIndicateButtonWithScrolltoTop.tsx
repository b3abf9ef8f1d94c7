import type { RefObject } from 'react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { ImageManager } from '../ui/ImageManager';
import { ScrollToTopButton } from '../ui/ScrollToTopButton';
import { Touchable } from '../ui/Touchable';
import { WhiteText } from '../ui/WhiteText';

interface Props {
  /** Whether the button back to the top is offered. */
  visible?: boolean;
  flatListRef?: RefObject<{
    scrollToOffset: (target: { offset: number; animated: boolean }) => void;
  } | null>;
  /** From the list's lower edge. */
  bottom: number;
}

/** Journeys on which a purchase earns something, and their marks. */
const markers = { Lokri: 'LokriIndicateIcon' };

const explanationTime = 3000;

/** Floats over a list: the way back to the top, and on a reward journey a mark that explains itself. */
export function PurchaseRewardIndicateButtonWithScrolltoTop({
  visible = false,
  flatListRef,
  bottom,
}: Props) {
  const [isExplained, setIsExplained] = useState(false);
  const marker = Object.entries(markers).find(([journey]) =>
    ItemStore.journeyBlock?.includes(journey),
  )?.[1];
  const explain = () => {
    setIsExplained(true);
    setTimeout(() => setIsExplained(false), explanationTime);
  };
  return (
    <>
      <ScrollToTopButton
        appendTop={
          marker && (
            <Touchable
              accessibilityLabel="구매 혜택 안내"
              onPress={isExplained ? undefined : explain}
            >
              <ImageManager size={50} source={marker} style={styles.marker} />
            </Touchable>
          )
        }
        containerStyle={{ bottom }}
        disabled={!visible}
        onPress={() => flatListRef?.current?.scrollToOffset({ offset: 0, animated: true })}
      />
      {isExplained && (
        <View pointerEvents="box-none" style={styles.middle}>
          <Touchable onPress={() => setIsExplained(false)} style={styles.explanation}>
            <WhiteText fontSize={16} text="상품을 구매하면 혜택을 받아요" />
            <WhiteText fontSize={16} text="해당 표시가 없는 상품은 혜택을 받을 수 없어요." />
          </Touchable>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  marker: { borderRadius: 25 },
  middle: { position: 'absolute', top: '40%', width: '100%', height: '15%', alignItems: 'center' },
  explanation: {
    width: '90%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
});
