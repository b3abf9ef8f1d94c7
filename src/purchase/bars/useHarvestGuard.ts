import { useCallback, useEffect, useRef, useState } from 'react';
import { fetchIsIdentityVerified } from '../../auth/fetchIsIdentityVerified';
import { getHarvestVerificationParams } from '../../auth/getHarvestVerificationParams';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Crop } from '../../net/endpoints/farm';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { useMountedRef } from '../../ui/hooks/useMountedRef';

const forgivenessMs = 3 * 60 * 60 * 1000;

/**
 * Returns whether the user is exempt from identity verification. If one linked account is exempt, all linked accounts
 * are exempt.
 */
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

/** Returns `undefined` if a request has failed. */
async function isVerified(farm?: Crop) {
  const hasVerifiedIdentity = await fetchIsIdentityVerified();
  const isForgiven = await isForgivenSubUser();
  if (hasVerifiedIdentity === undefined || isForgiven === undefined) return undefined;
  return Boolean(hasVerifiedIdentity || isForgiven || farm?.authenticateException);
}

interface Options {
  /** The final harvest needs no identity verification. */
  isLastHarvest: boolean;
  grovioKey?: string;
}

export function useHarvestGuard({ isLastHarvest, grovioKey = '' }: Options) {
  const { popToTop, push } = useAppNavigation();
  const [farm, setFarm] = useState<Crop | 'unknown'>();
  const verification = useRef<Promise<boolean | undefined>>(undefined);
  const isMounted = useMountedRef();
  const showRefusal = useCallback(
    (title: string, message: string, onPress: () => void = popToTop) => {
      // The user may have left the page meanwhile.
      if (isMounted.current) alert(title, message, [{ text: '확인', onPress }]);
    },
    [isMounted, popToTop],
  );

  /** Returns `false` if `grovioKey` is outdated. The farming game changes this key with every harvest. */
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
    /**
     * Whether to show the harvest button. Also `true` if the game's data couldn't be loaded, so that a tap loads the
     * data again.
     */
    isRipe: farm === 'unknown' || (farm !== undefined && isGrown(farm)),
    /** Checks again whether the user can harvest the crop. Call this function before the purchase. */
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
      // No alert, because the bar now shows that the crop is still growing.
      if (farm === 'unknown' && !isGrown(crop)) return false;
      const isAllowed = await verify();
      if (isAllowed === undefined) showFailure();
      return Boolean(isAllowed) && hasCurrentKey();
    },
  };
}
