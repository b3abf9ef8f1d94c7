import { useCallback, useEffect, useRef, useState } from 'react';
import { getHarvestVerificationParams } from '../../auth/getHarvestVerificationParams';
import { isIdentityVerified } from '../../auth/isIdentityVerified';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Crop } from '../../net/endpoints/farm';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { useMountedRef } from '../../ui/useMountedRef';

const forgivenessMs = 3 * 60 * 60 * 1000;

/** One of the accounts of a person who has proved who they are, and who may use it again. */
async function isForgivenSubUser() {
  const response = await BackendApis.getAuthenticatedSubUsers();
  if (!response?.data) return undefined;
  const accounts = response.data[0]?.subUserIdList ?? [];
  return (
    accounts.some(({ subUserId }) => String(subUserId) === UserStore.userInfo._id) &&
    accounts.some(
      ({ forgivenAt }) => !forgivenAt || toEpochMs(forgivenAt) > serverNow() - forgivenessMs,
    )
  );
}

/** Whether the person behind the account may harvest. Nobody knows while the backend gives no answer. */
async function isVerified(farm?: Crop) {
  const hasVerifiedIdentity = await isIdentityVerified();
  const isForgiven = await isForgivenSubUser();
  if (hasVerifiedIdentity === undefined || isForgiven === undefined) return undefined;
  return Boolean(hasVerifiedIdentity || isForgiven || farm?.authenticateException);
}

interface Options {
  /** The farming game has opened the page for its last purchase, and has asked all that already. */
  isLastHarvest: boolean;
  /** With which the farming game has opened the page. */
  grovioKey?: string;
}

/** Whether the player's crop is ripe, and whether the person behind the account may have it. */
export function useHarvestReadiness({ isLastHarvest, grovioKey = '' }: Options) {
  const { popToTop, push } = useAppNavigation();
  const [farm, setFarm] = useState<Crop | 'unknown'>();
  const verification = useRef<Promise<boolean | undefined>>(undefined);
  const isMounted = useMountedRef();
  const showRefusal = useCallback(
    (title: string, message: string, onPress: () => void = popToTop) => {
      // An answer that comes later is about a page that the buyer has left.
      if (isMounted.current) alert(title, message, [{ text: '확인', onPress }]);
    },
    [isMounted, popToTop],
  );

  /** The farming game changes its key with every harvest: an older page must not buy. */
  const hasCurrentKey = useCallback(async () => {
    const result = await BackendApis.getGrovioKey();
    if (result?.status !== 200 || !result.data) return true;
    UserStore.setGrovioKey(result.data.key);
    if (result.data.key === grovioKey) return true;
    showRefusal('오류가 발생했어요.', '잠시 후 다시 시도해주세요.');
    return false;
  }, [grovioKey, showRefusal]);

  const fetchFarm = useCallback(async () => {
    const fetchedFarm = (await BackendApis.getGrovioUserData())?.data;
    setFarm((current) => fetchedFarm ?? current ?? 'unknown');
    return fetchedFarm;
  }, []);

  const verify = useCallback(() => {
    const runVerification = async () => {
      const fetchedFarm = await fetchFarm();
      const result = fetchedFarm && isLastHarvest ? true : await isVerified(fetchedFarm);
      // The next press asks anew: the buyer may have come back from the verification by then.
      if (!result) verification.current = undefined;
      if (result === false)
        showRefusal('본인인증이 안 된 계정이에요', '본인인증을 완료해주세요', () =>
          push('SelfAuthenticationScreen', {
            ...getHarvestVerificationParams(fetchedFarm?.createdAt),
            onLeave: popToTop,
          }),
        );
      return result;
    };
    verification.current ??= runVerification();
    return verification.current;
  }, [fetchFarm, isLastHarvest, showRefusal, push, popToTop]);

  useEffect(() => {
    verify();
    hasCurrentKey();
  }, [hasCurrentKey, verify]);

  const isGrown = ({ finishedcompletedAt, permanentMarks }: Crop) =>
    isLastHarvest ||
    Boolean(finishedcompletedAt && !permanentMarks?.shippingLoggedAt) ||
    GameStore.grovioItemType.toLowerCase().includes('team');

  return {
    /** Also when the game has failed to tell: the press asks again. */
    isRipe: farm === 'unknown' || (farm !== undefined && isGrown(farm)),
    /** Asked before the purchase. Waits for what is not known yet, and tells what stands in the way. */
    canHarvest: async () => {
      const crop = farm && farm !== 'unknown' ? farm : await fetchFarm();
      const showFailure = () =>
        isMounted.current && alert('오류가 발생했어요.', '잠시 후 다시 시도해주세요.');
      if (!crop) {
        showFailure();
        return false;
      }
      if (crop.finishedcompletedAt && crop.isEnded === true) {
        showRefusal('이미 수확한 농작물이에요.', '새로운 농작물을 키워보세요.');
        return false;
      }
      // Only now it turns out that the crop still grows, and the bar says so.
      if (farm === 'unknown' && !isGrown(crop)) return false;
      const isAllowed = await verify();
      if (isAllowed === undefined) showFailure();
      return Boolean(isAllowed) && hasCurrentKey();
    },
  };
}
