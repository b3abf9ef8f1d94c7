import { useMemo, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { SignupLureCard, type SignupLureItem } from './SignupLureCard';

/**
 * Returns sign-up cards for product lists, and the state of the sheet that these cards open. Use this hook in an
 * `observer`.
 */
export function useSignupLureDataByIndex() {
  const [modalVisible, setModalVisible] = useState(false);
  const [bannerModalType, setBannerModalType] = useState('');
  const { isGuest } = UserStore;
  const lures = UserStore.toggles.find(({ signUpLureToggle }) => signUpLureToggle)?.componentInfo as
    | (SignupLureItem | null)[]
    | undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: has to run when `isGuest` changes in the store
  const data = useMemo(
    () =>
      isGuest
        ? lures
            ?.filter((lure): lure is SignupLureItem => Boolean(lure?.index))
            .map((lure) => ({
              index: lure.index,
              render: () => (
                <SignupLureCard
                  key={String(lure.index)}
                  data={lure}
                  setModalType={setBannerModalType}
                  setShowModal={setModalVisible}
                />
              ),
            }))
        : undefined,
    [lures, isGuest],
  );
  return { data, modalVisible, setModalVisible, bannerModalType, setBannerModalType };
}
