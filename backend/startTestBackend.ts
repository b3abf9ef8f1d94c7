import { AppConfig } from '../src/config/AppConfig';
import { createBackend } from './createBackend';

/** Starts a backend on a free port and points the application's addresses to it, for a test in the same process. */
export async function startTestBackend() {
  const backend = await createBackend();
  const oldOrigin = new URL(AppConfig.backendUrl).origin;
  const move = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(move);
    return typeof value === 'string' ? value.replace(oldOrigin, backend.origin) : value;
  };
  for (const [key, value] of Object.entries(AppConfig))
    Object.assign(AppConfig, { [key]: move(value) });

  /** Uses a call under "/__local": with a body, as in `local('act', { do: 'user' })`, it is sent, else read. */
  const local = async (call: string, body?: object) => {
    const headers = { 'Content-Type': 'application/json' };
    const options = body && { method: 'POST', headers, body: JSON.stringify(body) };
    return (await fetch(`${backend.origin}/__local/${call}`, options)).json();
  };
  return { ...backend, local };
}
