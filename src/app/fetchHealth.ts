import { AppConfig } from '../config/AppConfig';
import { fetchWrapper, markHealthy } from '../net/fetchWrapper';

/** Asks the service how it is. 204 means that all is well and there is nothing to tell. */
export async function fetchHealth(): Promise<Response> {
  const requestedAt = performance.now();
  const response = await fetchWrapper(
    `${AppConfig.backendUrl}/health-check?os=android&appVersion=${AppConfig.codePushVersion}`,
  );
  if (response.ok) markHealthy(requestedAt);
  return response;
}
