import { readFileSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from './BackendApis';

interface Received {
  /** The base, as its key in the configuration, and the rest of the address. */
  request: string;
  body: string;
  headers: IncomingMessage['headers'];
}

type Reply = (response: ServerResponse) => void;

const json =
  (body: unknown, status = 200): Reply =>
  (response) =>
    response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
const page: Reply = (response) =>
  response.writeHead(200, { 'Content-Type': 'text/html' }).end('<html>');
const hangUp: Reply = (response) => response.destroy();

let reply: Reply;
let arrived: (received: Received) => void;

const server = createServer(async (request, response) => {
  let body = '';
  for await (const part of request) body += part;
  arrived({ request: `${request.method} ${request.url}`, body, headers: request.headers });
  reply(response);
});

beforeAll(async () => {
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  const { port } = server.address() as AddressInfo;
  for (const [key, value] of Object.entries(AppConfig)) {
    if (typeof value === 'string' && value.startsWith('http'))
      Object.assign(AppConfig, { [key]: `http://127.0.0.1:${port}/${key}` });
  }
});
afterAll(() => new Promise((done) => server.close(done)));
beforeEach(() => {
  reply = json({ status: 200 });
});

/** Runs a call and gives what the server received of it. */
async function sent(call: () => unknown): Promise<Received> {
  const received = new Promise<Received>((resolve) => {
    arrived = resolve;
  });
  await call();
  return received;
}

// The table of requests. Each value needs encoding, so that a forgotten one shows.
const given = (name: string) =>
  name === 'codePushVersion' ? AppConfig.codePushVersion : `${name}&/#+한`;
const recordOf = (name: string) => ({ [name]: given(name) });

function readRecord(members: string): object {
  const read = (member: string) => {
    if (member.startsWith('...')) return recordOf(member.slice(3));
    const [name, value = `{${name}}`] = member.split(': ');
    return { [name]: value[0] === '{' ? given(value.slice(1, -1)) : JSON.parse(value) };
  };
  return Object.assign({}, ...(members ? members.split(', ').map(read) : []));
}

const readArguments = (text: string) =>
  Array.from(text.matchAll(/{(.*?)}|\.\.\.(\w+)|(\w+)/g), ([, record, whole, name]) => {
    if (name) return given(name);
    return whole ? recordOf(whole) : readRecord(record);
  });

function readAddress(text: string): string {
  const [path, query] = text.split('?');
  const put = (part: string) =>
    part.replace(/{(\w+)}/g, (_, name) => encodeURIComponent(given(name)));
  if (query === undefined) return put(path);
  const pairs = query.split('&').map((pair) => {
    const [key, value = `{${key}}`] = pair.split('=');
    return `${key}=${value === 'JSON' ? encodeURIComponent(JSON.stringify(given(key))) : put(value)}`;
  });
  return `${put(path)}?${pairs.join('&')}`;
}

const lines = readFileSync(join(__dirname, 'BackendApis.requests.txt'), 'utf8').split('\n');
const rows = lines.flatMap((line) => {
  const parts = line.match(/^(\w+)\((.*?)\) ([A-Z]+) (\w+ )?(\/\S*)(?: {(.*)})?( json)?( fresh)?$/);
  if (!parts) return [];
  const [, name, args, method, base = 'backendUrl', address, body, isJson, isFresh] = parts;
  return {
    name: name as keyof typeof BackendApis,
    args: readArguments(args),
    expected: {
      request: `${method} /${base.trim()}${readAddress(address)}`,
      body: body === undefined ? '' : JSON.stringify(readRecord(body)),
      type: body !== undefined || isJson ? 'application/json' : undefined,
      isFresh: !!isFresh,
    },
  };
});
const call = ({ name, args }: (typeof rows)[number]) =>
  (BackendApis[name] as (...args: unknown[]) => Promise<unknown>)(...args);

test('each method sends the request of its row', async () => {
  const received = [];
  for (const row of rows) {
    const { request, body, headers } = await sent(() => call(row));
    const isFresh = headers['cache-control'] !== undefined;
    received.push({ name: row.name, request, body, type: headers['content-type'], isFresh });
  }
  expect(received).toEqual(rows.map(({ name, expected }) => ({ name, ...expected })));
});
