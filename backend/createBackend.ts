import fastify, { type FastifyReply, type FastifyRequest } from 'fastify';
import { createBooks } from './books/createBooks';
import { features } from './features';
import { type Call, Content, Refusal } from './server/Backend';
import { graphqlAnswer } from './server/graphqlAnswer';
import { listenOnPair } from './server/listenOnPair';
import { createRules, matchesPath, type Rule } from './server/localRules';
import { serveWebApplication } from './server/webApplication';
import { webViewHeaders } from './server/webViewHeaders';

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

/** The account gateway answers these beside its "/account"; its base is the origin itself. */
const gatewayPaths = ['bff', 'tab', 'varilo'];
/** These are no services: the tests' own door and the files of the application. */
const unloggedPaths = ['__local', '', '_expo', 'assets', 'favicon.ico'];

/** Splits "/backend/users/me" into its base "backend" and the path "/users/me". */
function splitAddress(url: string) {
  const { pathname } = new URL(url, 'http://localhost');
  const base = pathname.split('/')[1]!;
  return gatewayPaths.includes(base)
    ? { base: 'gateway', path: pathname }
    : { base, path: pathname.slice(base.length + 1) || '/' };
}

/**
 * Stands where Vesma's services stand, for development and tests: on the loopback address only, with all
 * state in memory. It answers on two ports. Pages from the second have another origin than the application,
 * as those that are not Vesma's. Port 0 takes a free pair.
 */
export async function createBackend({ port = 0 } = {}) {
  const app = fastify({ bodyLimit: 50 * 1024 * 1024 });
  const rules = createRules();
  let clockOffset = 0;
  const clock = { now: () => new Date(Date.now() + clockOffset) };
  const open = () => {
    const books = createBooks(clock);
    return { books, features: features.map((create) => create(books)) };
  };
  let shop = open();
  let requests: LoggedRequest[] = [];
  const logged = new WeakMap<FastifyRequest, LoggedRequest>();

  const callOf = (request: FastifyRequest): Call => ({
    params: request.params as Record<string, string>,
    query: request.query as Record<string, string>,
    body: request.body,
    headers: request.headers as Record<string, string>,
    user: shop.books.accounts.userOf(request.headers['x-access-token'] as string | undefined),
    origin: `http://${request.headers.host}`,
  });

  const parseJson = async (_request: FastifyRequest, text: string) =>
    // Some requests call themselves JSON and have no body.
    text ? JSON.parse(text) : undefined;
  app.addContentTypeParser('application/json', { parseAs: 'string' }, parseJson);
  const parseForm = async ({ headers }: FastifyRequest, bytes: Buffer) => {
    const form = new Response(new Uint8Array(bytes), {
      headers: { 'content-type': headers['content-type']! },
    });
    return Object.fromEntries((await form.formData()) as unknown as Iterable<[string, unknown]>);
  };
  app.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, parseForm);

  app.addHook('onRequest', async ({ headers }) => {
    Object.assign(headers, webViewHeaders(headers));
  });
  app.addHook('preHandler', async (request, reply) => {
    const { base, path } = splitAddress(request.url);
    if (unloggedPaths.includes(base)) return;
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

    const rule = rules.take(request.method, path, (request.body as { query?: string })?.query);
    if (!rule) return;
    if (rule.delayMs) await new Promise((done) => setTimeout(done, rule.delayMs));
    if (rule.drop) {
      reply.hijack();
      request.raw.socket.destroy();
      return;
    }
    if (rule.status || rule.body !== undefined) {
      return reply
        .code(rule.status ?? 200)
        .headers(rule.headers ?? {})
        .send(rule.body ?? { status: rule.status });
    }
    reply.headers(rule.headers ?? {});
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
  app.setNotFoundHandler((request, reply) => {
    const entry = logged.get(request);
    if (entry) entry.unknown = true;
    return reply.code(404).send({ status: 404 });
  });

  const send = (reply: FastifyReply, answer: unknown) => {
    if (answer === undefined) return reply.code(204).send();
    if (!(answer instanceof Content)) return reply.send(answer);
    return reply.type(answer.type).headers(answer.headers).send(answer.body);
  };
  for (const key of shop.features.flatMap((feature) => Object.keys(feature.rest ?? {}))) {
    const [method, url] = key.split(' ') as [string, string];
    app.route({
      method,
      url,
      // Looked up at each request, because a reset makes the features anew.
      handler: async (request, reply) => {
        const handle = shop.features.find((feature) => feature.rest?.[key])?.rest?.[key];
        return send(reply, await handle?.(callOf(request)));
      },
    });
  }
  app.post('/bff/graphql', async (request) => graphqlAnswer(shop.features, callOf(request)));
  serveWebApplication(app);

  app.get<{ Querystring: { path?: string } }>('/__local/requests', async ({ query: { path } }) =>
    path ? requests.filter((entry) => matchesPath(path, entry.path)) : requests,
  );
  app.delete('/__local/requests', async () => {
    requests = [];
    return { status: 200 };
  });
  app.post<{ Body: Rule }>('/__local/rules', async ({ body }) => {
    rules.add(body);
    return { status: 200 };
  });
  app.delete('/__local/rules', async () => {
    rules.clear();
    return { status: 200 };
  });
  app.post('/__local/reset', async () => {
    clockOffset = 0;
    shop = open();
    rules.clear();
    requests = [];
    return { status: 200 };
  });
  app.get('/__local/outbox', async () => shop.books.outbox.messages);
  app.post<{ Body: { do: string; now?: string } }>('/__local/act', async ({ body: order }) => {
    if (order.do === 'clock') {
      clockOffset = order.now ? Date.parse(order.now) - Date.now() : 0;
      return { status: 200 };
    }
    const act = shop.features.find((feature) => feature.acts?.[order.do])?.acts?.[order.do];
    if (!act) throw new Refusal(404, { status: 404, message: `no act "${order.do}"` });
    return { status: 200, data: await act(order as never) };
  });

  await app.ready();
  const listening = await listenOnPair(app.routing, port);
  return {
    origin: `http://localhost:${listening.port}`,
    close: async () => {
      for (const server of listening.servers) {
        server.close();
        server.closeAllConnections();
      }
      await app.close();
    },
  };
}
