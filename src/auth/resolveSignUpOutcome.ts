import { noResponse, orElse } from '../net/service';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { refetchUserInfo } from '../stores/user/loadUserInfo';
import { showOutcomeUnknown } from '../ui/showOutcomeUnknown';

export const signUpSuccessStatus = 200;

/**
 * What a sign-up came to, or nothing when somebody has signed in by another door, or has read that nobody knows. The
 * backend makes the guest a member in place. Though nobody has heard of it, and a second try was refused for that, the
 * user's record says so.
 */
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
