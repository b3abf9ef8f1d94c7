import { AuthStore } from '../AuthStore';

/**
 * The answer to a request that is sent just now, or nothing when somebody else has signed in until it comes: what the
 * backend says of one user must not be shown to another.
 */
export async function ifSameSession<Result>(request: Promise<Result>): Promise<Result | undefined> {
  const { token } = AuthStore;
  const response = await request;
  return AuthStore.token === token ? response : undefined;
}
