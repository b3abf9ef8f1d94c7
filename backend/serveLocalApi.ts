/*
 * Registers routes under `/__local` that read the request log and outbox, stage responses, set the
 * replica lag, reset the state and trigger simulated events. The routes hold no state themselves:
 * they pass each call on to the objects in `LocalApiOptions`.
 */
import type { FastifyInstance } from 'fastify';
import { HttpError } from './server/Feature';
import type { RequestLog } from './server/RequestLog';
import type { BackendState } from './server/replicaLag';
import { type ResponseRule, ruleSchema } from './server/responseRules';

interface LocalApiOptions {
  log: RequestLog;
  rules: { add: (rule: ResponseRule) => void; clear: (operation?: string) => void };
  /** A function, because a reset replaces the state object. */
  getState: () => BackendState;
  lag: { set: (ms: number) => void; catchUp: () => void };
  reset: () => void;
}

/**
 * Limits the lag to whole milliseconds up to one minute. Fastify checks this before the handler
 * runs.
 */
const lagSchema = {
  type: 'object',
  required: ['ms'],
  additionalProperties: false,
  properties: { ms: { type: 'integer', minimum: 0, maximum: 60_000 } },
};

/** Adds endpoints that control this backend. Tests and the page `/__local` call them. */
export function serveLocalApi(
  app: FastifyInstance,
  { log, rules, getState, lag, reset }: LocalApiOptions,
) {
  const success = { status: 200 };

  app.get<{ Querystring: { path?: string } }>('/__local/requests', async ({ query }) =>
    log.findByPath(query.path),
  );
  app.delete('/__local/requests', async () => {
    log.clear();
    return success;
  });
  app.post<{ Body: ResponseRule }>(
    '/__local/rules',
    { schema: { body: ruleSchema } },
    async ({ body }) => {
      rules.add(body);
      return success;
    },
  );
  app.delete<{ Querystring: { operation?: string } }>('/__local/rules', async ({ query }) => {
    rules.clear(query.operation);
    return success;
  });
  app.post<{ Body: { ms: number } }>(
    '/__local/lag',
    { schema: { body: lagSchema } },
    async ({ body }) => {
      lag.set(body.ms);
      return success;
    },
  );
  app.post('/__local/reset', async () => {
    reset();
    return success;
  });
  // Calls `getState` inside the handler, because a state object kept from registration would be
  // outdated after a reset.
  app.get('/__local/outbox', async () => getState().database.outbox.messages);
  app.post<{ Body?: { do?: string } }>('/__local/act', async ({ body }) => {
    const name = String(body?.do);
    // `hasOwn` ignores inherited names such as "toString". A missing `do` becomes the text
    // "undefined" and normally ends in the 404 below.
    const feature = getState().features.find(({ simulations = {} }) =>
      Object.hasOwn(simulations, name),
    );
    if (!feature)
      throw new HttpError(404, { status: 404, message: `unknown simulation "${name}"` });
    try {
      // The `await` has to stay inside the `try`, so that rejected promises are also turned into
      // responses.
      const data = await feature.simulations![name]!(body as never);
      // Updates the replica at once, so that tests see the simulated event without lag.
      lag.catchUp();
      return { ...success, data };
    } catch (error) {
      // An `HttpError` keeps the status that the simulation chose. Other errors become a 400 with
      // their text, so that the caller sees the reason.
      if (error instanceof HttpError) throw error;
      throw new HttpError(400, { status: 400, message: String(error) });
    }
  });
}
