import { noResponse, orElse } from '../net/service';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { refetchUserInfo } from '../stores/user/loadUserInfo';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';

export const signUpSuccessStatus = 200;

/** Waits for a sign-up request. If the request fails, checks whether the user has become a member anyway. */
export const resolveSignUpOutcome = <Answer extends { status: number }>(
  request: Promise<Answer | undefined>,
) =>
  ifSameSession(
    (async () => {
      const response = await orElse(request, noResponse);
      if (response.status === signUpSuccessStatus || response.status >= 2000) return response;
      await refetchUserInfo();
      if (!UserStore.userInfo.needsLogin) return { ...noResponse, status: signUpSuccessStatus };
      if (response.status) return response;
      showOutcomeUnknown('로그인이 되었는지');
      return undefined;
    })(),
  );
