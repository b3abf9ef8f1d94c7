import { StyleSheet } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { ProductDetailScreenSectionTitle } from '../../ui/screens/ProductDetailScreenSectionTitle';
import { TextAtom } from '../../ui/text/TextAtom';

export const RelatedProductsTitle = () => (
  <ProductDetailScreenSectionTitle
    appendRight={
      <TextAtom
        color={ColorPalette.gray60}
        fontSize={12}
        style={styles.sponsored}
        text="sponsored"
      />
    }
    title="연관 추천 상품"
  />
);

const styles = StyleSheet.create({
  sponsored: { marginHorizontal: 8, marginVertical: 4 },
});
