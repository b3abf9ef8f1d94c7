import { AppConfig } from '../config/AppConfig';
import { fetchWrapper, markHealthy } from '../net/fetchWrapper';

/** Status 204 means that the backend is healthy and has no notice for the user. */
export async function fetchHealth(): Promise<Response> {
  const requestedAt = performance.now();
  const response = await fetchWrapper(
    `${AppConfig.backendUrl}/health-check?os=android&appVersion=${AppConfig.codePushVersion}`,
  );
  if (response.ok) markHealthy(requestedAt);
  return response;
}
