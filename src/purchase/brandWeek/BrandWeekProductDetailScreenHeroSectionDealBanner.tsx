import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { graphql, useFragment } from 'react-relay';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { describePurchaseRewards } from '../../missions/describePurchaseRewards';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import type { BrandWeekProductDetailScreenHeroSectionDealBanner_ProductVariantGroup$key } from './__generated__/BrandWeekProductDetailScreenHeroSectionDealBanner_ProductVariantGroup.graphql';
import { useIsThirdBrandWeekOpened } from './brandWeekMetaInfo';

interface Props {
  variantGroupRef: BrandWeekProductDetailScreenHeroSectionDealBanner_ProductVariantGroup$key;
  primaryColor?: string;
  secondaryColor?: string;
}

export function BrandWeekProductDetailScreenHeroSectionDealBanner({
  variantGroupRef,
  primaryColor = '#536B22',
  secondaryColor = '#334A05',
}: Props) {
  const { dealV3VariantGroup, originalVariantGroup } = useFragment(
    graphql`
      fragment BrandWeekProductDetailScreenHeroSectionDealBanner_ProductVariantGroup on ProductVariantGroups {
        dealV3VariantGroup {
          minTeamPrice
          discountRate
        }
        originalVariantGroup {
          minTeamPurchasePrice
          discountRate
        }
      }
    `,
    variantGroupRef,
  );
  const { isThirdBrandWeekOpened } = useIsThirdBrandWeekOpened();
  const price = dealV3VariantGroup?.minTeamPrice ?? originalVariantGroup.minTeamPurchasePrice ?? 0;
  const rate = dealV3VariantGroup?.discountRate ?? originalVariantGroup.discountRate;
  const rewardColor = isThirdBrandWeekOpened ? ColorPalette.priceRed : secondaryColor;
  return (
    <View style={isThirdBrandWeekOpened ? styles.thirdWeek : styles.strip}>
      <View
        style={[
          styles.offer,
          { backgroundColor: isThirdBrandWeekOpened ? ColorPalette.white : primaryColor },
        ]}
      >
        {isThirdBrandWeekOpened ? (
          <SalePrice
            label={priceLabel({ discountRate: Math.round(rate ?? 0) })}
            labelProps={{ color: '#D21C22', fontSize: 28, fontWeight: '800' }}
            amountProps={{ color: ColorPalette.black, fontSize: 26 }}
            price={price}
            style={styles.price}
          />
        ) : (
          <SalePrice
            label={priceLabel({ dealLabel: '할인가' })}
            labelProps={{ color: ColorPalette.white }}
            amountProps={{ color: ColorPalette.white, fontSize: 20 }}
            price={price}
            style={styles.price}
          />
        )}
        <TextAtom
          color={isThirdBrandWeekOpened ? '#8C8C8C' : '#FFFFFFB3'}
          fontSize={12}
          text="여기서 구매하면, 그로비오 보상 받아요!"
        />
      </View>
      <View style={[styles.reward, { backgroundColor: rewardColor }]}>
        <Svg height={16} style={styles.pointer} viewBox="0 0 11 16" width={11}>
          <Path d="M11 0 1.2 6.6a1.7 1.7 0 0 0 0 2.8L11 16Z" fill={rewardColor} />
        </Svg>
        <WhiteText
          color={isThirdBrandWeekOpened ? ColorPalette.white : '#FFFFFF99'}
          fontSize={12}
          text="구매 시"
        />
        {describePurchaseRewards('Brand_Week').map((reward) => (
          <WhiteText fontWeight="bold" key={reward} text={reward} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', height: 66 },
  thirdWeek: { flexDirection: 'row', height: 84, borderTopWidth: 1, borderColor: '#EFEFEF' },
  offer: { flex: 1, justifyContent: 'center', gap: 4, paddingHorizontal: 16 },
  price: { columnGap: 6 },
  reward: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  pointer: { position: 'absolute', top: '50%', left: -11 },
});
