import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersStillness } from '../../platform/prefersStillness';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/ImageManager';

const Bold = ({ children }: { children: ReactNode }) => <Text style={styles.bold}>{children}</Text>;

/** Two figures that step aside and give the view on the words between them. */
function HarvestBanner({ children }: { children: ReactNode }) {
  const way = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const duration = prefersStillness() ? 0 : 2000;
    Animated.timing(way, { toValue: 20, duration, useNativeDriver }).start();
  }, [way]);
  const translateX = Animated.multiply(way, -1);
  return (
    <View style={styles.box}>
      <Animated.View style={[styles.figure, { left: 30, transform: [{ translateX }] }]}>
        <ImageManager size={40} source="WelcomeOne" />
      </Animated.View>
      <Animated.View style={[styles.figure, { right: 30, transform: [{ translateX: way }] }]}>
        <ImageManager size={40} source="WelcomeTwo" />
      </Animated.View>
      {children}
      <Text style={styles.text}>이벤트 옵션 구매시 추가 보너스로</Text>
      <Text style={styles.text}>
        <Bold>고급비료 5개와 물 1,000g까지!</Bold>
      </Text>
    </View>
  );
}

export const HarvestCongratsBanner = () => (
  <HarvestBanner>
    <Text style={styles.text}>
      그로비오 수확 기념 <Bold>특별 세일!</Bold>
    </Text>
  </HarvestBanner>
);

export const BigHarvestSaleBanner = () => (
  <HarvestBanner>
    <Text style={[styles.text, styles.bold, styles.large]}>그로비오 왕창 수확 특별 세일!</Text>
    <Text style={styles.text}>
      <Bold>초특가 상품 </Bold>구매하고 작물을 <Bold>바로 수확하세요</Bold>
    </Text>
  </HarvestBanner>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: 4,
    paddingVertical: 16,
    borderRadius: 8,
    backgroundColor: ColorPalette.ground,
  },
  figure: { position: 'absolute', top: 5 },
  text: { color: ColorPalette.text, fontSize: 13, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  large: { fontSize: 16 },
});
