import { noResponse, orElse } from '../net/service';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { refetchUserInfo } from '../stores/user/loadUserInfo';
import { showOutcomeUnknown } from '../ui/showOutcomeUnknown';

export const signUpSuccessStatus = 200;

/**
 * Returns the response to a sign-up. If it was lost, or a retry was refused, the user's record shows whether the
 * sign-up has worked, because the backend turns the guest into a member in place. Returns `undefined` if another
 * session has begun, or after an alert that the outcome is unknown.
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
