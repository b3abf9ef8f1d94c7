/*
 * Shows the products a user can harvest and, where an identity check applies, puts a dialog over
 * them. The check runs on each focus, so coming back from the verification screen updates the
 * dialog. It also remembers when the crop was planted, which the verification screen's parameters
 * are built from.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { fetchIsIdentityVerified } from '../../auth/fetchIsIdentityVerified';
import { getHarvestVerificationParams } from '../../auth/getHarvestVerificationParams';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { AB } from '../../stores/experiments/legacyAB';
import { UserStore } from '../../stores/UserStore';
import { Dialog } from '../../ui/modals/Dialog';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { FarmShopLayout } from '../FarmShopLayout';
import { useHarvestItems } from './useHarvestItems';

function isIdentityCheckRequired() {
  // Without a toggle that has authenticateUsers set, nobody is checked. With one, team members are
  // checked regardless of their test group, and other users if they fall into group b.
  const toggle = UserStore.toggles.find(({ authenticateUsers }) => authenticateUsers);
  const { _id, isVesmaTeam } = UserStore.userInfo;
  return toggle !== undefined && (isVesmaTeam || AB(_id, 'auth1020', toggle.abRatio) === 'b');
}

/** Checks on each focus whether the user still has to verify their identity. */
function useIdentityCheck() {
  const [isVerificationMissing, setIsVerificationMissing] = useState(false);
  // A ref, because the date is read when the button is pressed and needn't cause a render.
  const plantedAt = useRef<string>(undefined);
  useFocusEffect(
    useCallback(() => {
      // The work sits in an inner async function because useFocusEffect expects a cleanup function
      // or nothing back, not a promise. The empty dependency list keeps the check from running
      // again after each render.
      if (!isIdentityCheckRequired()) return;
      const check = async () => {
        const fieldsProjected = JSON.stringify({ createdAt: 1, authenticateException: 1 });
        const response = await BackendApis.getSpecificOngoingGrovioInfo({ fieldsProjected });
        // A failed request leaves the dialog as it was.
        if (response?.status !== 200) return;
        const { createdAt, authenticateException } = response.data ?? {};
        plantedAt.current = createdAt;
        if (authenticateException) return;
        // The comparison is strict, so an unknown result doesn't open the dialog. A later focus
        // with a verified user sets this back to false and closes it.
        setIsVerificationMissing((await fetchIsIdentityVerified()) === false);
      };
      check();
    }, []),
  );
  return { isVerificationMissing, hide: () => setIsVerificationMissing(false), plantedAt };
}

/** Lets the user order the grown crop, or another product instead. */
export function GrovioHarvestScreen() {
  // The list is a separate component so that its hooks always get an item id; without one the user
  // sees a message instead.
  const { itemId } = useRouteParams('GrovioHarvestScreen');
  return itemId ? (
    <HarvestList itemId={itemId} />
  ) : (
    <ScreenMessage text="그로비오에서 다시 열어 주세요." title="수확할 작물을 찾지 못했어요" />
  );
}

function HarvestList({ itemId }: { itemId: string }) {
  const {
    enteringComponent = 'Grovio_Harvest',
    groviokey,
    imageUri,
  } = useRouteParams('GrovioHarvestScreen');
  const navigation = useAppNavigation();
  const pages = useHarvestItems(itemId);
  const identity = useIdentityCheck();
  const verify = () => {
    // This screen stays mounted under the pushed one, so the dialog has to be closed first. The
    // next focus opens it again if the verification is still missing.
    identity.hide();
    navigation.push(
      'SelfAuthenticationScreen',
      getHarvestVerificationParams(identity.plantedAt.current),
    );
  };
  // The route parameter is spelled groviokey, but the product page receives it as grovioKey.
  // Tapping outside the dialog doesn't close it, which leaves its button as the way on.
  return (
    <FarmShopLayout
      image={imageUri ?? pictureUrls.farmHarvest}
      isGuarded
      journeyBlock={enteringComponent}
      title="그로비오 수확"
    >
      <ProductGrid
        dealType={enteringComponent}
        emptyText="지금은 수확할 수 있는 상품이 없어요."
        isFrom={enteringComponent}
        isLoggingMetaData
        onRefresh={pages.refresh}
        pageParams={() => ({ grovioKey: groviokey })}
        pages={pages}
        refreshing={pages.isRefreshing}
        type={enteringComponent}
      />
      <Dialog
        buttons={[{ text: '인증하기', onPress: verify }]}
        closeOnTapOutside={false}
        message="작물 수확은 인증된 하나의 계정에서만 수확이 가능해요. (최초 1회)"
        title="본인인증을 해주세요"
        visible={identity.isVerificationMissing}
      />
    </FarmShopLayout>
  );
}
