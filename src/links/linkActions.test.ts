/*
 * Shows that a sign-up sheet held back by another visible sheet is decided on when its turn comes,
 * with the user's login state at that time.
 */
import { waitFor } from '@testing-library/react-native';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { offerSignUp } from './linkActions';

test.each([true, false])(
  'a sign-up sheet that waited opens only for guests (still a guest: %s)',
  async (needsLogin) => {
    UserStore.changeUserInfo({ _id: 'me', needsLogin: true });
    const closeOtherSheet = AutoPopupStore.trackVisibleModal();
    offerSignUp('NonSignUpLokri');
    UserStore.changeUserInfo({ needsLogin });
    closeOtherSheet();
    // The queue empties in both cases, so the modal's state has to be checked as well.
    await waitFor(() => expect(AutoPopupStore.waiting).toEqual([]));
    expect(ModalStore.loginModalState.visible).toBe(needsLogin);
  },
);
