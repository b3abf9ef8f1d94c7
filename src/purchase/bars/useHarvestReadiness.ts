import { useCallback, useEffect, useRef, useState } from 'react';
import { harvestVerification } from '../../auth/harvestVerification';
import { isIdentityVerified } from '../../auth/isIdentityVerified';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { FarmGame } from '../../net/endpoints/farm';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { timeOf } from '../../text/inKorea';
import { useMountedRef } from '../../ui/useMountedRef';

const forgivenFor = 3 * 60 * 60 * 1000;

/** One of the accounts of a person who has proved who they are, and who may use it again. */
async function isForgivenSubUser() {
  const answer = await BackendApis.getAuthenticatedSubUsers();
  if (!answer?.data) return undefined;
  const accounts = answer.data[0]?.subUserIdList ?? [];
  return (
    accounts.some(({ subUserId }) => String(subUserId) === UserStore.userInfo._id) &&
    accounts.some(({ forgivenAt }) => !forgivenAt || timeOf(forgivenAt) > serverNow() - forgivenFor)
  );
}

/** Whether the person behind the account may harvest. Nobody knows while the backend gives no answer. */
async function isVerified(farm?: FarmGame) {
  const isProved = await isIdentityVerified();
  const isForgiven = await isForgivenSubUser();
  if (isProved === undefined || isForgiven === undefined) return undefined;
  return Boolean(isProved || isForgiven || farm?.authenticateException);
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
  const [farm, setFarm] = useState<FarmGame | 'unknown'>();
  const verification = useRef<Promise<boolean | undefined>>(undefined);
  const isOpen = useMountedRef();
  const refuse = useCallback(
    (title: string, message: string, onPress: () => void = popToTop) => {
      // An answer that comes later is about a page that the buyer has left.
      if (isOpen.current) alert(title, message, [{ text: '확인', onPress }]);
    },
    [isOpen, popToTop],
  );

  /** The farming game changes its key with every harvest: an older page must not buy. */
  const hasCurrentKey = useCallback(async () => {
    const answer = await BackendApis.getGrovioKey();
    if (answer?.status !== 200 || !answer.data) return true;
    UserStore.setGrovioKey(answer.data.key);
    if (answer.data.key === grovioKey) return true;
    refuse('오류가 발생했어요.', '잠시 후 다시 시도해주세요.');
    return false;
  }, [grovioKey, refuse]);

  const askGame = useCallback(async () => {
    const found = (await BackendApis.getGrovioUserData())?.data;
    setFarm((former) => found ?? former ?? 'unknown');
    return found;
  }, []);

  const verify = useCallback(() => {
    const ask = async () => {
      const found = await askGame();
      const answer = found && isLastHarvest ? true : await isVerified(found);
      // The next press asks anew: the buyer may have come back from the verification by then.
      if (!answer) verification.current = undefined;
      if (answer === false)
        refuse('본인인증이 안 된 계정이에요', '본인인증을 완료해주세요', () =>
          push('SelfAuthenticationScreen', {
            ...harvestVerification(found?.createdAt),
            onLeave: popToTop,
          }),
        );
      return answer;
    };
    verification.current ??= ask();
    return verification.current;
  }, [askGame, isLastHarvest, refuse, push, popToTop]);

  useEffect(() => {
    verify();
    hasCurrentKey();
  }, [hasCurrentKey, verify]);

  const isGrown = ({ finishedcompletedAt, permanentMarks }: FarmGame) =>
    isLastHarvest ||
    Boolean(finishedcompletedAt && !permanentMarks?.shippingLoggedAt) ||
    GameStore.grovioItemType.toLowerCase().includes('team');

  return {
    /** Also when the game has failed to tell: the press asks again. */
    isRipe: farm === 'unknown' || (farm !== undefined && isGrown(farm)),
    /** Asked before the purchase. Waits for what is not known yet, and tells what stands in the way. */
    mayHarvest: async () => {
      const crop = farm && farm !== 'unknown' ? farm : await askGame();
      const tellFailure = () =>
        isOpen.current && alert('오류가 발생했어요.', '잠시 후 다시 시도해주세요.');
      if (!crop) {
        tellFailure();
        return false;
      }
      if (crop.finishedcompletedAt && crop.isEnded === true) {
        refuse('이미 수확한 농작물이에요.', '새로운 농작물을 키워보세요.');
        return false;
      }
      // Only now it turns out that the crop still grows, and the bar says so.
      if (farm === 'unknown' && !isGrown(crop)) return false;
      const isAllowed = await verify();
      if (isAllowed === undefined) tellFailure();
      return Boolean(isAllowed) && hasCurrentKey();
    },
  };
}
