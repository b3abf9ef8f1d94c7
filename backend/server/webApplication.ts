/*
 * Serves the built web app through Fastify: the start page, the icon and two folders of assets.
 * The routes only build a path below `dist/web`; `sendFile` checks it and replies with the file or
 * a 404.
 */
import { existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join } from 'node:path';
import type { FastifyInstance, FastifyReply } from 'fastify';

const folder = join(__dirname, '../../dist/web');

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.gif': 'image/gif',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.svg': 'image/svg+xml',
};

function sendFile(reply: FastifyReply, file: string) {
  // The order matters, because `statSync` throws if the path doesn't exist. `isFile` excludes
  // folders, which `readFileSync` can't read.
  const exists = file.startsWith(folder) && existsSync(file) && statSync(file).isFile();
  if (!exists) return reply.code(404).send();
  // Read anew for each request, so a new build is served without a restart.
  return reply
    .type(contentTypes[extname(file)] ?? 'application/octet-stream')
    .send(readFileSync(file));
}

export function serveWebApplication(app: FastifyInstance) {
  app.get('/', (_request, reply) => sendFile(reply, join(folder, 'index.html')));
  app.get('/favicon.ico', (_request, reply) => sendFile(reply, join(folder, 'favicon.ico')));
  for (const part of ['_expo', 'assets']) {
    app.get<{ Params: { '*': string } }>(`/${part}/*`, (request, reply) =>
      // Cached forever, because the URLs of most of these files change with their content.
      sendFile(
        reply.header('cache-control', 'max-age=31536000, immutable'),
        join(folder, part, request.params['*']),
      ),
    );
  }
}
