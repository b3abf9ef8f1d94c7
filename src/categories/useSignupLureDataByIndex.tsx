import { useMemo, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { SignupLureCard, type SignupLureItem } from './SignupLureCard';

/**
 * The cards that invite a guest among the products of a grid, each with its place there, and the state of the sign-up
 * sheet that they open. The calling component observes the stores.
 */
export function useSignupLureDataByIndex() {
  const [modalVisible, setModalVisible] = useState(false);
  const [bannerModalType, setBannerModalType] = useState('');
  const { isGuest } = UserStore;
  const lures = UserStore.toggles.find(({ signUpLureToggle }) => signUpLureToggle)?.componentInfo as
    | (SignupLureItem | null)[]
    | undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a field of the store does change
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
