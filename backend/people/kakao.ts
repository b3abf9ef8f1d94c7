/*
 * Answers profile, consent and account-list requests from a fixed list of accounts. The first two
 * routes pick the account by its access token; the list route needs no token and hands the tokens
 * out.
 */
import { kakaoAccounts } from '../seeds/members';
import { type ApiRequest, type Feature, HttpError } from '../server/Feature';

/** Stands in for Kakao's API, with a few test accounts. */
export function kakaoAccountFeature(): Feature {
  const accountOf = ({ headers }: ApiRequest) => {
    // The whole header is compared, so a missing header or a token without the Bearer prefix
    // matches no account and ends in the 401 below.
    const account = kakaoAccounts.find(
      ({ accessToken }) => headers.authorization === `Bearer ${accessToken}`,
    );
    if (!account) throw new HttpError(401, { msg: 'this access token does not exist', code: -401 });
    return account;
  };

  return {
    rest: {
      'GET /kakao-api/v2/user/me': (request) => {
        const { id, account } = accountOf(request);
        return { id, kakao_account: account };
      },
      'GET /kakao-api/v1/user/service/terms': (request) => {
        const { id, terms } = accountOf(request);
        return { id, allowed_service_terms: terms.map((tag) => ({ tag })) };
      },
      /** Accounts to choose from, in place of Kakao's sign-in page. */
      'GET /kakao-api/accounts': () =>
        kakaoAccounts.map(({ about, accessToken, account }) => ({
          about,
          accessToken,
          nickname: account.profile?.nickname,
        })),
    },
  };
}
