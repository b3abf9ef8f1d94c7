import { startTestBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { fetchWrapper } from './fetchWrapper';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.close());

test('a request without a session carries no session headers', async () => {
  await fetchWrapper(`${AppConfig.backendUrl}/health-check`);
  const [request] = await (
    await fetch(`${backend.origin}/__local/requests?path=/health-check`)
  ).json();
  expect(Object.keys(request.headers)).not.toContain('x-app-codepush-version');
  expect(request.status).toBe(204);
});
