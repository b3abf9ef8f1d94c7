import { AppConfig } from '../config/AppConfig';
import { fetchWrapper } from '../net/fetchWrapper';

/** Asks the service how it is. 204 means that all is well and there is nothing to tell. */
export const askHealth = () =>
  fetchWrapper(
    `${AppConfig.backendUrl}/health-check?os=android&appVersion=${AppConfig.codePushVersion}`,
  );
