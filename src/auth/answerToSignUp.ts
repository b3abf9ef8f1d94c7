import { noAnswer, orElse } from '../net/service';
import { forThisSession } from '../stores/forThisSession';
import { UserStore } from '../stores/UserStore';
import { askWhatWasTaken } from '../stores/user/loadUserInfo';

export const becameMember = 200;

/**
 * What a sign-up came to, or nothing when somebody has signed in by another door. The backend makes the guest a member in
 * place. Though nobody has heard of it, and a second try was refused for that, the user's record says so.
 */
export const answerToSignUp = <Answer extends { status: number }>(
  request: Promise<Answer | undefined>,
) =>
  forThisSession(
    (async () => {
      const answer = await orElse(request, noAnswer);
      if (answer.status === becameMember || answer.status >= 2000) return answer;
      await askWhatWasTaken();
      return UserStore.userInfo.needsLogin ? answer : { ...noAnswer, status: becameMember };
    })(),
  );
