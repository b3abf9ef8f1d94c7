import { graphql, useFragment } from 'react-relay';
import { useConvertDealV3ToV1 } from '../catalog/price/useConvertDealV3ToV1';
import { AppConfig } from '../config/AppConfig';
import { toValidShareLink } from '../links/toValidShareLink';
import { useShare } from '../links/useShare';
import { useShareLinkMakers } from '../links/useShareLinkMakers';
import { BackendApis } from '../net/BackendApis';
import { withQuery } from '../net/service';
import { alert } from '../platform/dialogs';
import { safeTimeOut } from '../platform/safeTimeOut';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { hasGatheringEnded } from '../teams/gatheringWindow';
import { freeShippingTag } from '../text/freeShippingTag';
import { wonWithoutCommas } from '../text/won';
import type { useProductDetailShareHandler_Product$key } from './__generated__/useProductDetailShareHandler_Product.graphql';
import type { useProductDetailShareHandler_ProductVariantGroups$key } from './__generated__/useProductDetailShareHandler_ProductVariantGroups.graphql';

/** These offers are for this user only, so they can't be shared. */
const entriesWithoutSharing = [
  'MyDiscountTeamDeal',
  'Grovio_affiliationRecommend',
  'TreasureHunt_PurchaseScreen',
];

const openTeamOf = (productId: string) =>
  OrderStore.loadedUserOrdersList.find(
    (order) =>
      order.status === 'team-gathering' &&
      order.itemInfo.itemId === productId &&
      order.teamDealId &&
      !hasGatheringEnded(order),
  );

/** Refetches the orders, because a friend may have completed the team. */
async function latestTeamOf(productId: string) {
  // The timeout limits how long a slow request can delay the link.
  if (openTeamOf(productId)) await safeTimeOut(OrderStore.refetchUserOrdersList());
  return openTeamOf(productId);
}

/** Shares the product page. If the user has an open team for the product, the link leads to this team. */
export function useProductDetailShareHandler(
  productRef: useProductDetailShareHandler_Product$key,
  variantGroupsRef: useProductDetailShareHandler_ProductVariantGroups$key,
  { enteringComponent = '', dealType }: { enteringComponent?: string; dealType?: string | null },
) {
  const product = useFragment(
    graphql`
      fragment useProductDetailShareHandler_Product on Product
      @argumentDefinitions(isCPMItem: { type: "Boolean", defaultValue: null }) {
        _id
        title
        mainImageUris
        characteristic {
          isGrovioItem
        }
        legacyShipping {
          ruralAreaShippingFeeInfo {
            shippingFee
          }
        }
        ...useConvertDealV3ToV1_SettlementPolicy @arguments(isCPMItem: $isCPMItem)
      }
    `,
    productRef,
  );
  const variantGroups = useFragment(
    graphql`
      fragment useProductDetailShareHandler_ProductVariantGroups on ProductVariantGroups {
        dealVariantGroup {
          minTeamPurchasePrice
        }
        originalVariantGroup {
          minTeamPurchasePrice
        }
        ...useConvertDealV3ToV1_ProductVariantGroups
      }
    `,
    variantGroupsRef,
  );
  const dealV3 = useConvertDealV3ToV1(variantGroups, product);
  const shareLinks = useShareLinkMakers();
  const share = useShare();
  const shareable = !entriesWithoutSharing.includes(enteringComponent);

  async function makeText() {
    const { _id: userId, userName } = UserStore.userInfo;
    const team = await latestTeamOf(product._id);
    const price =
      dealV3?.minTeamPurchasePrice ??
      variantGroups.dealVariantGroup?.minTeamPurchasePrice ??
      variantGroups.originalVariantGroup.minTeamPurchasePrice;
    const shippingTag = freeShippingTag(product.legacyShipping?.ruralAreaShippingFeeInfo);
    const offer = `${product.title} 할인특가${price ? ` ${wonWithoutCommas(price)}` : ''}!`;
    const reported = {
      shareType: 'itemShare',
      zumivoItemId: product._id,
      zumivoInvitorId: userId,
      linkType: 'dynamicLink',
      ...(team?.teamDealId && { zumivoTeamDealId: team.teamDealId }),
    };
    UserStore.uploadUserLinkUsage(
      withQuery(`${AppConfig.webUrl}/`, reported),
      { ...reported, itemType: dealType ?? null },
      'generated',
    );
    const link =
      toValidShareLink(team?.teamDealInfo?.masterShareLink) ??
      (await shareLinks.createDynamicItemLink({
        itemId: product._id,
        userId,
        teamDealId: team?.teamDealId,
        dealType,
        title: `[주미보] ${shippingTag} ${offer}`,
        description: `${userName}님과 제한시간 내에 함께 구매하면 할인특가! 링크를 눌러 바로 참여해보세요!`,
        imageUrl: product.mainImageUris[0],
      }));
    return `[주미보] ${shippingTag} ${userName}님과 함께 구매하면 ${offer}\n        ${link}`;
  }

  async function handlePressShareButton() {
    if (!shareable) return;
    BackendApis.recordEventLog('shareButton', 'clickedShareButton_B');
    if (UserStore.userInfo.needsLogin) return alert('', '해당 기능은 로그인 후 이용 가능합니다.');
    BackendApis.recordEventLog('shareButton', 'normalLinkGenerated');
    if (product.characteristic?.isGrovioItem || enteringComponent === 'freeStore') {
      return alert('', '해당 상품은 공유가 불가해요.');
    }
    await share(makeText);
  }
  return { shareable, handlePressShareButton };
}
