/*
 * Renders one open team as a card with the product's picture, a countdown, prices, rating and
 * missing members. The layout is a separate component that takes finished nodes, so the skeleton
 * of the list can use the same frame. The data comes from two Relay fragments, one for the team
 * and one for the product, and the prices go through `useProductPrice` before they are shown. A
 * tap opens the product with this team preselected in the route's params, and the end of the
 * countdown is reported to the parent.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ReviewSummary } from '../../catalog/cards/ReviewSummary';
import { reviewSummaryOf } from '../../catalog/cards/reviewSummaryOf';
import { useMoveToProductCallback } from '../../catalog/cards/useMoveToProductCallback';
import { FormerPrice } from '../../catalog/price/FormerPrice';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { useProductPrice } from '../../catalog/price/useProductPrice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { RemotePicture } from '../../platform/RemotePicture';
import { ItemStore } from '../../stores/ItemStore';
import { getGatheringEndTime, getTeamDealLeftTimeText } from '../../teams/gatheringWindow';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { Avatar } from '../../ui/pictures/Avatar';
import { AvatarGroup } from '../../ui/pictures/AvatarGroup';
import { avatarPropsOf } from '../../ui/pictures/avatarPropsOf';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { Timer } from '../../ui/timers/Timer';
import type { ProductDetailScreenOpenTeamDealSectionListItem_Product$key } from './__generated__/ProductDetailScreenOpenTeamDealSectionListItem_Product.graphql';
import type { ProductDetailScreenOpenTeamDealSectionListItem_ProductTeamDeal$key } from './__generated__/ProductDetailScreenOpenTeamDealSectionListItem_ProductTeamDeal.graphql';

/**
 * The rating and the members are optional, because a card can lack both. The card passes `false`
 * for a part that it leaves out, which React renders as nothing. Without `onPress`, as in the
 * skeleton, a tap does nothing.
 */
interface LayoutProps {
  onPress?: () => void;
  imageNode: ReactNode;
  titleNode: ReactNode;
  originalPriceNode: ReactNode;
  discountPriceNode: ReactNode;
  ratingNode?: ReactNode;
  membersNode?: ReactNode;
}

export function ProductDetailScreenOpenTeamDealSectionListItemLayout({
  onPress,
  imageNode,
  titleNode,
  originalPriceNode,
  discountPriceNode,
  ratingNode,
  membersNode,
}: LayoutProps) {
  // A card takes 40% of the window but at least 120: a width of 390 gives 156, while 280 would
  // give 112 and is raised to 120. With less than half of the window per card, the next cards stay
  // in sight and hint that the list scrolls.
  const { width } = useZumivoWindowDimensions();
  return (
    <Touchable
      activeOpacity={1}
      onPress={onPress}
      style={{ width: Math.max(width * 0.4, 120), gap: 4 }}
    >
      <View style={styles.image}>{imageNode}</View>
      <View style={styles.title}>{titleNode}</View>
      {originalPriceNode}
      {discountPriceNode}
      {ratingNode}
      {membersNode}
    </Touchable>
  );
}

interface Props {
  productRef: ProductDetailScreenOpenTeamDealSectionListItem_Product$key;
  productTeamDealRef: ProductDetailScreenOpenTeamDealSectionListItem_ProductTeamDeal$key;
  initialComponent?: string;
  isFrom: string;
  /**
   * Gets the id of the team, not of the product, because one product can have several teams in the
   * list.
   */
  onTeamDealEnd: (teamDealId: string) => void;
}

export const ProductDetailScreenOpenTeamDealSectionListItem = observer(
  function ProductDetailScreenOpenTeamDealSectionListItem({
    productRef,
    productTeamDealRef,
    initialComponent,
    isFrom,
    onTeamDealEnd,
  }: Props) {
    // Relay shows a component just the fields of its own fragment, so `_id` is needed here even
    // though the list selects it too. `restartedAt` and `createdAt` look unused, but
    // `getGatheringEndTime` receives the whole record. Check that function before removing a
    // field.
    const teamDeal = useFragment(
      graphql`
        fragment ProductDetailScreenOpenTeamDealSectionListItem_ProductTeamDeal on ProductTeamDeal {
          _id
          restartedAt
          createdAt
          threshold
          membersInfo {
            _id
            imageUri
          }
        }
      `,
      productTeamDealRef,
    );
    // Several fields are here for helpers that get the whole product: `reviewSummaryOf` and
    // `useMoveToProductCallback`. The latter reads its data through the fragment that is spread at
    // the end.
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenOpenTeamDealSectionListItem_Product on Product {
          _id
          title
          mainImageUris
          seller {
            _id
          }
          displayRatingScore
          totalRatingCount
          skuCatalogMeta {
            review {
              avgOfReviewScore
              totalRatingCount
            }
          }
          variantGroups(useFallback: true) {
            originalVariantGroup {
              minIndividualPurchasePrice
              minTeamPurchasePrice
            }
            dealVariantGroup {
              minTeamPurchasePrice
            }
          }
          ...useMoveToProductCallback_Product
        }
      `,
      productRef,
    );
    const { originalVariantGroup, dealVariantGroup } = product.variantGroups;
    const individualPurchasePrice = originalVariantGroup.minIndividualPurchasePrice ?? 0;
    // The price of a deal comes first, then the normal team price, then 0. With a deal at 8,000
    // and a normal price of 9,000, the result is 8,000. A deal group without a price also falls
    // back to the normal one.
    const teamPurchasePrice =
      dealVariantGroup?.minTeamPurchasePrice ?? originalVariantGroup.minTeamPurchasePrice ?? 0;
    const { couponApplied, couponAppliedPrice } = useProductPrice({
      itemId: product._id,
      sellerId: product.seller?._id ?? '',
      individualPurchasePrice,
      teamPurchasePrice,
    });
    // The team price is used if there is no price with a coupon. `??` keeps a coupon price of 0,
    // which `||` would replace with the full price.
    const price = couponAppliedPrice ?? teamPurchasePrice;
    const members = teamDeal.membersInfo ?? [];
    // `||` makes a threshold of 0 count as 2, just like a missing one. With a threshold of 5 and
    // three members, 2 are missing. At 0 or below, the card hides the whole row with the missing
    // count and the avatars.
    const missingCount = (teamDeal.threshold || 2) - members.length;

    const navigation = useAppNavigation();
    // Uses `push`, because this card is shown on a product screen already: the new product opens
    // on top, and going back returns to the current one. `navigate` could reuse the open screen
    // instead. The first member is passed as the one who invites, and a team without members
    // passes undefined. The visit type is set first, so it is in the store when the new screen
    // mounts.
    const open = useMoveToProductCallback(product, () => {
      ItemStore.setVisitLeftType('itemClick_ItemPage_ImminentTeamDeal');
      navigation.push('ProductDetailScreen', {
        itemId: product._id,
        teamDealId: teamDeal._id,
        invitorId: members[0]?._id,
        enteringComponent: 'ItemPage_ImminentTeamDeal',
        initialComponent,
        isFrom,
      });
    });
    // The countdown updates every 100 ms and turns blank at the end, so no leftover time is
    // visible until the parent removes the card. `Boolean` around the rating count matters: a bare
    // 0 would be rendered as text outside of a text component, which React Native doesn't allow.
    // The former price is compared with the same `price` that is shown as the sale price, coupon
    // included.
    return (
      <ProductDetailScreenOpenTeamDealSectionListItemLayout
        discountPriceNode={
          <SalePrice
            label={priceLabel({ couponApplied })}
            labelProps={{ fontSize: 14 }}
            amountProps={{ color: ColorPalette.red }}
            price={price}
            style={{ alignItems: 'baseline' }}
          />
        }
        imageNode={
          <>
            <RemotePicture
              style={StyleSheet.absoluteFill}
              uri={resize(product.mainImageUris[0], 360)}
            />
            <View style={styles.band}>
              <Timer
                endedAt={getGatheringEndTime(teamDeal)}
                intervalMs={100}
                onEnded={() => onTeamDealEnd(teamDeal._id)}
                render={({ leftTimes, isEnded }) => (
                  <WhiteText
                    fontWeight="bold"
                    style={styles.time}
                    text={isEnded ? '' : getTeamDealLeftTimeText(leftTimes)}
                  />
                )}
              />
            </View>
          </>
        }
        membersNode={
          missingCount > 0 && (
            <View style={styles.members}>
              <View style={styles.line}>
                <TextAtom color={ColorPalette.gray60} fontSize={12} text="남은 인원 " />
                <RedText fontSize={12} fontWeight="bold" text={`${missingCount}명`} />
              </View>
              <View>
                <AvatarGroup max={3} spacing={12}>
                  {members.map(({ _id, imageUri }) => (
                    <Avatar key={_id} size={24} {...avatarPropsOf(imageUri)} />
                  ))}
                </AvatarGroup>
              </View>
            </View>
          )
        }
        onPress={open}
        originalPriceNode={
          <FormerPrice
            color={ColorPalette.gray60}
            fontSize={12}
            formerPrice={individualPurchasePrice}
            price={price}
          />
        }
        ratingNode={
          Boolean(product.totalRatingCount) && <ReviewSummary {...reviewSummaryOf(product)} />
        }
        titleNode={
          <BlackText fontSize={13} lineHeight={18} numberOfLines={2} text={product.title ?? ''} />
        }
      />
    );
  },
);

/**
 * The minimum height of the title equals two lines of 18, so the prices of neighboring cards line
 * up even if one title is short. The square image box holds its place before the picture loads and
 * clips the picture and the time band to its rounded corners. Digits of equal width keep the
 * countdown steady.
 */
const styles = StyleSheet.create({
  image: {
    aspectRatio: 1,
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: ColorPalette.ground,
  },
  title: { minHeight: 36 },
  line: { flexDirection: 'row', alignItems: 'baseline' },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    height: 24,
    backgroundColor: '#00000088',
  },
  time: { fontVariant: ['tabular-nums'] },
  members: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
