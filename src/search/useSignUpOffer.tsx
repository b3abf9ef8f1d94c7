import { useMemo, useState } from 'react';
import { FarmSignUpNudgeModal } from '../auth/FarmSignUpNudgeModal';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { NonSignUpUserForSearchBanner } from './NonSignUpUserForSearchBanner';

/**
 * Creates a sign-up offer for guests. Show `banner` above the search results, and `sheet` at the root of the screen.
 */
export function useSignUpOffer(isGuest: boolean, sessionQueries: readonly string[]) {
  const [isFarmShown, setShowGrovioSignUpModal] = useState(false);
  const [isSheetShown, setModalVisible] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new random choice for each new query
  const type = useMemo(
    () => (Math.random() * 10 < 6 ? 'NonSignUpUserGrovio' : 'NonSignUpUserCoupon'),
    [sessionQueries],
  );

  const banner = useMemo(
    () =>
      isGuest ? (
        <>
          <NonSignUpUserForSearchBanner
            setModalVisible={setModalVisible}
            setShowGrovioSignUpModal={setShowGrovioSignUpModal}
            type={type}
          />
          {isFarmShown && (
            <FarmSignUpNudgeModal
              setModalVisible={setModalVisible}
              setShowModal={setShowGrovioSignUpModal}
              showModal={isFarmShown}
            />
          )}
        </>
      ) : undefined,
    [isGuest, type, isFarmShown],
  );
  const sheet = isSheetShown && (
    <SignUpNudgeBottomSheet
      clickRoute="SearchBanner"
      setShowModal={setModalVisible}
      type={type}
      visible={isSheetShown}
    />
  );
  return { banner, sheet };
}
