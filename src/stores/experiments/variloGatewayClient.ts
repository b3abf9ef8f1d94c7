import { apiGatewayOrigin } from '../../net/apiGateway';
import { fetchWrapper } from '../../net/fetchWrapper';
import { type RequestOptions, withToken } from '../../net/send';
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import { AuthStore } from '../AuthStore';
import { UserStore } from '../UserStore';

/** It names no keys. */
interface UserFeatures {
  features: { value?: unknown }[];
}

/** The experiment gateway decides features per user; the application only reads them. */
export const variloGatewayClient = {
  /** Never fails: a feature that could not be asked for is missing. */
  async getUserFeatures(keys: string[], userId = UserStore.userId): Promise<UserFeatures> {
    if (!userId) return { features: [] };
    const options: RequestOptions = {
      // Screens wait for the answer before they open.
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
