/*
 * Renders the three rows on the product page that lead to the question screen, the
 * required-information screen and the shipping and exchange screen. One Relay fragment supplies
 * both the row labels and the route params, so the last two screens receive data that is already
 * loaded. Each press handler goes through `leaveFor`, which records the kind of exit in
 * `ItemStore` and then navigates.
 */
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import type { AnyRouteName } from '../navigation/RouteParams';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { ColorPalette } from '../ui/ColorPalette';
import { UnloadableView } from '../ui/visibility/UnloadWhenBuried';
import type { ProductDetailScreenInformationSection_Product$key } from './__generated__/ProductDetailScreenInformationSection_Product.graphql';
import { ProductDetailScreenInformationSectionItem } from './ProductDetailScreenInformationSectionItem';

export function ProductDetailScreenInformationSection({
  productRef,
}: {
  productRef: ProductDetailScreenInformationSection_Product$key;
}) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenInformationSection_Product on Product {
        _id
        questions(first: 0, type: PRODUCT) {
          totalCount
        }
        hideSellerInfo
        legacyInformationDisclosures {
          contents
          isNecessary
          placeholder
          title
        }
        legacyShipping {
          shippingMethod
          shippingCompany
          returnFeeInfo
          shippingFeeInfo
        }
        seller {
          sellerDisplayName: displayName
          contactNumber
          email
          address
          mailOrderBusinessNumber
          businessRegistrationNumber
        }
      }
    `,
    productRef,
  );
  const navigation = useAppNavigation();
  // Sets the type before navigating, so that code which runs during the navigation already finds
  // the new value. The loose type of `params` means the compiler doesn't compare them with the
  // screen's own params, so a renamed route param has to be changed here by hand.
  const leaveFor = (leftType: string, screen: AnyRouteName, params: Record<string, unknown>) => {
    ItemStore.setVisitLeftType(leftType);
    navigation.navigate(screen, params);
  };
  const { hideSellerInfo, legacyInformationDisclosures, legacyShipping, seller } = product;
  // Only the count is needed, hence `first: 0` in the fragment. A missing connection or count
  // gives 0. The label adds a plus sign above 50: 50 reads `(50)`, and 51 reads `(51+)`.
  const questions = product.questions?.totalCount ?? 0;

  const handlePressQuestion = () =>
    leaveFor('click_ItemQuestionScreen', 'ItemQuestionScreen', { productId: product._id });
  // An empty list is sent as `null`, just like a missing one, so the next screen has a single
  // empty case to handle.
  const handlePressInformationDisclosures = () =>
    leaveFor('click_ProvideItemInfo', 'RequiredInfoScreen', {
      requiredInfo: legacyInformationDisclosures?.length ? legacyInformationDisclosures : null,
    });
  // The flag travels with the seller's data and also picks the shorter label of this row, so the
  // label and the params follow the same value.
  const handlePressOrderServiceInformation = () =>
    leaveFor('click_ExchangeRefundScreen', 'ExchangeRefundScreen', {
      shippingInfo: legacyShipping,
      sellerInfo: seller,
      hideSellerInfo,
      addSellerInfo: true,
    });
  return (
    <UnloadableView>
      <View style={styles.line} />
      <ProductDetailScreenInformationSectionItem
        onPress={handlePressQuestion}
        text={`상품 문의 (${questions}${questions > 50 ? '+' : ''})`}
      />
      <View style={styles.line} />
      <ProductDetailScreenInformationSectionItem
        onPress={handlePressInformationDisclosures}
        text="상품정보제공고시"
      />
      <View style={styles.line} />
      <ProductDetailScreenInformationSectionItem
        onPress={handlePressOrderServiceInformation}
        text={hideSellerInfo ? '배송/교환/반품 안내' : '배송/교환/반품/판매자 안내'}
      />
    </UnloadableView>
  );
}

const styles = StyleSheet.create({ line: { height: 1, backgroundColor: ColorPalette.line } });
