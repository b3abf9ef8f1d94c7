import { AuthStore } from '../AuthStore';

/**
 * The answer to a request that is sent just now, or nothing when somebody else has signed in until it comes: what the
 * backend says of one user must not be shown to another.
 */
export async function ifSameSession<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
  const { token } = AuthStore;
  const answer = await request;
  return AuthStore.token === token ? answer : undefined;
}
