/*
 * Lays out the brand deal screen around the brand row and the product list that its caller passes
 * in, and applies the effects of the entry point that both versions need.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { entryPointOf } from '../../navigation/entryPoint';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';

interface Props {
  brands: ReactNode;
  children: ReactNode;
}

/** Shared by the REST version and the GraphQL version. */
export function BrandDealScreenBody({ brands, children }: Props) {
  // The empty default gives `entryPointOf` a string in any case, while the journey block gets null
  // instead of an empty name.
  const { categoryName, enteringComponent = '' } = useRouteParams('BrandDealScreen');
  useSetJourneyBlock(enteringComponent || null);
  usePreventGrovioAbusing(entryPointOf(enteringComponent).isGuarded);
  return (
    <View style={styles.screen}>
      {categoryName !== 'Home_BrandDeal_BrandDeal' && <BasicHeader title="오늘의 브랜드딜" />}
      {brands}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.panel } });
