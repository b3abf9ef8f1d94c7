import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';
import { WhiteText } from '../../ui/WhiteText';

/** On a tablet a square as wide as the window would leave no room for the price. */
const largestHeight = 420;

export function useMainImageSize() {
  const { width } = useZumivoWindowDimensions();
  return { width, height: Math.min(width, largestHeight) };
}

/** Pictures that are turned one by one, and which of them is in view. */
export function ProductDetailMainImagesLayout({
  totalCount,
  children,
}: {
  totalCount: number;
  children: ReactNode;
}) {
  const size = useMainImageSize();
  const [index, setIndex] = useState(0);
  return (
    <View>
      <ScrollView
        aria-label={`상품 사진 ${totalCount}장`}
        horizontal
        // The same picture stays when a phone is unfolded and all become wider.
        maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
        onScroll={({ nativeEvent }) =>
          setIndex(Math.round(nativeEvent.contentOffset.x / size.width))
        }
        overScrollMode="never"
        pagingEnabled
        role="group"
        scrollEventThrottle={100}
        showsHorizontalScrollIndicator={false}
        style={size}
        // The arrow keys turn the pictures.
        tabIndex={0}
      >
        {children}
      </ScrollView>
      <View pointerEvents="none" style={styles.counter}>
        <WhiteText fontSize={12} text={`${index + 1} / ${totalCount}`} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  counter: {
    position: 'absolute',
    right: 16,
    bottom: 12,
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: '#00000088',
  },
});
