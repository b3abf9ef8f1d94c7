/*
 * Provides two banners for the harvest sale. Both pass their own headline to `HarvestBanner`,
 * which adds the animated figures and the lines about the bonus for buying an event option.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { describePurchaseRewards } from '../../missions/describePurchaseRewards';
import { ColorPalette } from '../../ui/ColorPalette';
import { PartyPoppers } from '../../ui/pictures/PartyPoppers';
import { Text } from '../../ui/text/Text';

/**
 * Adds only the weight, for use inside another `Text`.
 */
const Bold = ({ children }: { children: ReactNode }) => <Text style={styles.bold}>{children}</Text>;

/**
 * The figures are positioned absolutely, so they take no space in the column, and the texts that
 * follow are drawn over them. The rewards are joined into one phrase: A and B become "A와 B까지!".
 */
const HarvestBanner = ({ children }: { children: ReactNode }) => (
  <View style={styles.box}>
    <PartyPoppers distance={20} durationMs={2000} size={40} style={styles.figures} />
    {children}
    <Text style={styles.text}>이벤트 옵션 구매시 추가 보너스로</Text>
    <Text style={styles.text}>
      <Bold>{describePurchaseRewards('Grovio_Harvest').join('와 ')}까지!</Bold>
    </Text>
  </View>
);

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

/**
 * In the large headline, `large` comes after `text` in the style array, so its size of 16 replaces
 * 13.
 */
const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: 4,
    paddingVertical: 16,
    borderRadius: 8,
    backgroundColor: ColorPalette.ground,
  },
  figures: { position: 'absolute', top: 5, right: 30, left: 30, justifyContent: 'space-between' },
  text: { color: ColorPalette.text, fontSize: 13, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  large: { fontSize: 16 },
});
