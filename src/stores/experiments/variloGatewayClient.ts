import { fetchWrapper } from '../../net/fetchWrapper';
import { gatewayOrigin } from '../../net/relayEnvironment';
import { AuthStore } from '../AuthStore';
import { UserStore } from '../UserStore';

/** One answer for each key asked, in their order. */
interface UserFeatures {
  features: { value?: unknown }[];
}

/** The experiment gateway decides features per user; the application only reads them. */
export const variloGatewayClient = {
  /** Never fails: a feature that could not be asked for is missing. */
  async getUserFeatures(keys: string[], signal?: AbortSignal): Promise<UserFeatures> {
    const { _id } = UserStore.userInfo;
    const { token } = AuthStore;
    if (!_id) return { features: [] };
    const path = `/varilo/users/${_id}/features?feature_keys=${keys.join(',')}`;
    try {
      const response = await fetchWrapper(
        gatewayOrigin() + path,
        {
          signal,
          headers: {
            'Content-Type': 'application/json',
            'x-zumivo-user-id': _id,
            ...(token && { 'x-access-token': token }),
          },
        },
        false,
      );
      const { features } = await response.json();
      return { features: Array.isArray(features) ? features : [] };
    } catch {
      return { features: [] };
    }
  },
};
