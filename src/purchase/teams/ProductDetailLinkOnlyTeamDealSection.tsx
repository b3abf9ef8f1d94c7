/*
 * Renders a fixed notice under the title for open teams: this product's teams can be joined
 * through a shared link only, while other products need no link. It takes no props and loads
 * nothing.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { ProductDetailScreenSectionTitle } from '../../ui/screens/ProductDetailScreenSectionTitle';
import { TextAtom } from '../../ui/text/TextAtom';

export const ProductDetailLinkOnlyTeamDealSection = () => (
  <View>
    <ProductDetailScreenSectionTitle title="열린 팀구매" />
    <TextAtom
      color={ColorPalette.gray60}
      lineHeight={21}
      style={styles.notice}
      text={
        '해당 상품은 공유 링크로만 참여 가능해요.\n다른 상품은 링크가 없어도 열린 팀구매에 참여 가능해요.'
      }
    />
  </View>
);

const styles = StyleSheet.create({ notice: { paddingHorizontal: 16, paddingBottom: 16 } });
