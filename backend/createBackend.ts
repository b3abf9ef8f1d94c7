import { existsSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import fastify, { type FastifyReply, type FastifyRequest } from 'fastify';
import { type Call, Content, Refusal } from './Backend';
import { createFeatures } from './features';
import { graphqlAnswer } from './graphqlAnswer';
import { createRules, matchesPath } from './localRules';

interface LoggedRequest {
  method: string;
  base: string;
  path: string;
  query: unknown;
  headers: unknown;
  body: unknown;
  status?: number;
  /** Nothing in the local backend answers this path. */
  unknown?: boolean;
  at: string;
}

const webBuild = join(__dirname, '../dist/web');
const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.gif': 'image/gif',
  '.ttf': 'font/ttf',
  '.svg': 'image/svg+xml',
};

/** The account gateway answers these beside its "/account"; its base is the origin itself. */
const gatewayPaths = ['bff', 'tab', 'varilo'];

/** Splits "/backend/users/me" into its base "backend" and the path "/users/me". */
function splitAddress(url: string) {
  const { pathname } = new URL(url, 'http://localhost');
  const base = pathname.split('/')[1];
  return gatewayPaths.includes(base)
    ? { base: 'gateway', path: pathname }
    : { base, path: pathname.slice(base.length + 1) || '/' };
}

/**
 * Stands where Vesma's services stand, for development and tests: on the loopback address only, with all
 * state in memory. Port 0 takes a free one.
 */
export async function createBackend({ port = 0 } = {}) {
  const app = fastify({ bodyLimit: 50 * 1024 * 1024, forceCloseConnections: true });
  const rules = createRules();
  let clockOffset = 0;
  const clock = { now: () => new Date(Date.now() + clockOffset) };
  let features = createFeatures(clock);
  let requests: LoggedRequest[] = [];
  const logged = new WeakMap<FastifyRequest, LoggedRequest>();

  const callOf = (request: FastifyRequest): Call => ({
    params: request.params as Record<string, string>,
    query: request.query as Record<string, string>,
    body: request.body,
    headers: request.headers as Record<string, string>,
    user: features.userOf(request.headers['x-access-token'] as string | undefined),
    origin: `http://${request.headers.host}`,
  });

  app.addHook('preHandler', async (request, reply) => {
    const { base, path } = splitAddress(request.url);
    if (base === '__local' || request.routeOptions.url === '*') return;
    const entry: LoggedRequest = {
      method: request.method,
      base,
      path,
      query: request.query,
      headers: request.headers,
      body: request.body,
      at: clock.now().toISOString(),
    };
    requests.push(entry);
    logged.set(request, entry);

    const rule = rules.take(request.method, path);
    if (!rule) return;
    if (rule.delayMs) await new Promise((done) => setTimeout(done, rule.delayMs));
    if (rule.drop) {
      reply.hijack();
      request.raw.destroy();
      return;
    }
    if (rule.status || rule.body !== undefined) {
      return reply
        .code(rule.status ?? 200)
        .headers(rule.headers ?? {})
        .send(rule.body ?? { status: rule.status });
    }
  });

  app.addHook('onResponse', async (request, reply) => {
    const entry = logged.get(request);
    if (entry) entry.status = reply.statusCode;
  });

  app.setErrorHandler((error, _request, reply) => {
    if (error instanceof Refusal) return reply.code(error.httpStatus).send(error.body);
    console.error(error);
    return reply.code(500).send({ status: 500 });
  });

  const keys = new Set(features.all.flatMap((feature) => Object.keys(feature.rest ?? {})));
  for (const key of keys) {
    const [method, url] = key.split(' ') as [string, string];
    app.route({
      method,
      url,
      // Looked up at each request, because a reset replaces the features.
      handler: async (request, reply) => {
        const feature = features.all.find((each) => each.rest?.[key]);
        const answer = await feature?.rest?.[key]?.(callOf(request));
        if (answer === undefined) return reply.code(204).send();
        if (!(answer instanceof Content)) return answer;
        return reply.type(answer.type).headers(answer.headers).send(answer.body);
      },
    });
  }

  app.post('/bff/graphql', async (request) => graphqlAnswer(features.all, callOf(request)));

  app.get('/__local/requests', async (request) => {
    const { path } = request.query as { path?: string };
    return path ? requests.filter((entry) => matchesPath(path, entry.path)) : requests;
  });
  app.delete('/__local/requests', async () => {
    requests = [];
    return { status: 200 };
  });
  app.post('/__local/rules', async (request) => {
    rules.add(request.body as Parameters<typeof rules.add>[0]);
    return { status: 200 };
  });
  app.delete('/__local/rules', async () => {
    rules.clear();
    return { status: 200 };
  });
  app.post('/__local/reset', async () => {
    clockOffset = 0;
    features = createFeatures(clock);
    rules.clear();
    requests = [];
    return { status: 200 };
  });
  app.post('/__local/act', async (request) => {
    const order = request.body as { do: string; now?: string };
    if (order.do === 'clock') {
      clockOffset = order.now ? Date.parse(order.now) - Date.now() : 0;
      return { status: 200 };
    }
    const act = features.all.find((feature) => feature.acts?.[order.do])?.acts?.[order.do];
    if (!act) throw new Refusal(404, { status: 404, message: `no act "${order.do}"` });
    return { status: 200, data: await act(order as never) };
  });

  const unknownPath = (request: FastifyRequest, reply: FastifyReply) => {
    const { base, path } = splitAddress(request.url);
    requests.push({
      method: request.method,
      base,
      path,
      query: request.query,
      headers: request.headers,
      body: request.body,
      status: 404,
      unknown: true,
      at: clock.now().toISOString(),
    });
    return reply.code(404).send({ status: 404 });
  };
  app.setNotFoundHandler(unknownPath);
  app.get('/favicon.ico', (_request, reply) => reply.code(204).send());

  app.get('/', (_request, reply) =>
    reply.type(contentTypes['.html'] as string).send(readFileSync(join(webBuild, 'index.html'))),
  );
  for (const folder of ['_expo', 'assets']) {
    app.get(`/${folder}/*`, { config: { isFile: true } }, (request, reply) => {
      const file = join(webBuild, folder, (request.params as { '*': string })['*']);
      if (!file.startsWith(webBuild) || !existsSync(file)) return reply.code(404).send();
      return reply
        .type(contentTypes[extname(file)] ?? 'application/octet-stream')
        .header('cache-control', 'max-age=31536000, immutable')
        .send(readFileSync(file));
    });
  }

  await app.listen({ port, host: '127.0.0.1' });
  const address = app.server.address() as { port: number };
  return { origin: `http://localhost:${address.port}`, close: () => app.close() };
}
