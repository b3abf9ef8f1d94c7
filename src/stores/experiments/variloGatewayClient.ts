import { apiGatewayOrigin } from '../../net/apiGateway';
import { fetchWrapper } from '../../net/fetchWrapper';
import { type RequestOptions, withToken } from '../../net/send';
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import { AuthStore } from '../AuthStore';
import { UserStore } from '../UserStore';

interface UserFeatures {
  features: { value?: unknown }[];
}

/** Client of the gateway that decides which features a user gets. */
export const variloGatewayClient = {
  /** Returns no features if the request fails. */
  async getUserFeatures(keys: string[], userId = UserStore.userId): Promise<UserFeatures> {
    if (!userId) return { features: [] };
    const options: RequestOptions = {
      // A short timeout, because some screens open only after this response.
      timeoutMs: briefTimeoutMs,
      headers: { 'Content-Type': 'application/json', 'x-zumivo-user-id': userId },
    };
    const path = `/varilo/users/${userId}/features?feature_keys=${keys.join(',')}`;
    try {
      const response = await fetchWrapper(
        apiGatewayOrigin() + path,
        AuthStore.token ? withToken(options) : options,
        false,
      );
      const { features } = await response.json();
      return { features: Array.isArray(features) ? features : [] };
    } catch {
      return { features: [] };
    }
  },
};
