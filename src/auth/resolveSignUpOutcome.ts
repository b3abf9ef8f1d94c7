import { noResponse, orElse } from '../net/service';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { refetchUserInfo } from '../stores/user/loadUserInfo';
import { showOutcomeUnknown } from '../ui/showOutcomeUnknown';

export const signUpSuccessStatus = 200;

/**
 * Returns the response to a sign-up. After a lost response or a refusal, checks whether the user's record has become
 * that of a member, because the request may still have worked. Returns `undefined` if the outcome remains unknown,
 * after an alert, or if the session has changed.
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
