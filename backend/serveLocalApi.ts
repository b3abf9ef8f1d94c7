import type { FastifyInstance } from 'fastify';
import type { Database } from './books/createDatabase';
import { type Feature, HttpError } from './server/Backend';
import type { RequestLog } from './server/RequestLog';
import { type ResponseRule, ruleSchema } from './server/responseRules';

interface LocalApiOptions {
  log: RequestLog;
  rules: { add: (rule: ResponseRule) => void; clear: (operation?: string) => void };
  /** The shop of this moment: a reset opens another one. */
  shop: () => { books: Database; features: Feature[] };
  reset: () => void;
}

/** What tests and people who try things do behind the application's back. */
export function serveLocalApi(app: FastifyInstance, { log, rules, shop, reset }: LocalApiOptions) {
  const done = { status: 200 };

  app.get<{ Querystring: { path?: string } }>('/__local/requests', async ({ query }) =>
    log.to(query.path),
  );
  app.delete('/__local/requests', async () => {
    log.clear();
    return done;
  });
  app.post<{ Body: ResponseRule }>(
    '/__local/rules',
    { schema: { body: ruleSchema } },
    async ({ body }) => {
      rules.add(body);
      return done;
    },
  );
  app.delete<{ Querystring: { operation?: string } }>('/__local/rules', async ({ query }) => {
    rules.clear(query.operation);
    return done;
  });
  app.post('/__local/reset', async () => {
    reset();
    return done;
  });
  app.get('/__local/outbox', async () => shop().books.outbox.messages);
  app.post<{ Body?: { do?: string } }>('/__local/act', async ({ body }) => {
    const name = String(body?.do);
    const actor = shop().features.find(({ acts = {} }) => Object.hasOwn(acts, name));
    if (!actor) throw new HttpError(404, { status: 404, message: `no act "${name}"` });
    try {
      return { ...done, data: await actor.acts![name]!(body as never) };
    } catch (fault) {
      if (fault instanceof HttpError) throw fault;
      throw new HttpError(400, { status: 400, message: String(fault) });
    }
  });
}
