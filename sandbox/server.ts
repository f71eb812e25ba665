/*
 * Assembles the sandbox back end around one `World`, which is handed to the modules that need its
 * state. Body parsers come first, then the API families and pages, then static files. What matches
 * no route ends in the not-found handler, which records unknown API calls as problems and may hand
 * page addresses to the built app. The caller gets server and world back and has to start
 * listening itself.
 */
import multipart from '@fastify/multipart';
import fastifyStatic from '@fastify/static';
import fastify from 'fastify';
import { resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Api, basePath, pathOf } from './api';
import { controlPage } from './control';
import { families } from './families';
import { gatewayPages } from './gateway';
import { identityPages } from './identity';
import { mapTiles } from './maps';
import { officer } from './officer';
import { makePictures } from './pictures';
import { videoService } from './videos';
import { website } from './website';
import { World } from './world';

export interface Options {
  /** A built app to serve at "/", so that it shares the back end's origin. */
  staticFolder?: string;
}

export async function buildServer({ staticFolder }: Options = {}) {
  const world = new World();
  const server = fastify({
    bodyLimit: 40 * 1024 * 1024,
    forceCloseConnections: true,
    routerOptions: { ignoreDuplicateSlashes: true },
  });

  // Some requests say JSON and send nothing, and "login" sends a form.
  server.addContentTypeParser(
    ['application/json', 'text/plain', 'application/x-www-form-urlencoded'],
    { parseAs: 'string' },
    (_request, body, done) => done(null, parse(String(body))),
  );

  await server.register(multipart, { limits: { fileSize: 40 * 1024 * 1024 } });

  const api = new Api(server, world);
  for (const family of families) family(api);
  controlPage(server, world);
  officer(server, world);
  gatewayPages(server, world);
  identityPages(server, world);
  makePictures(server);
  mapTiles(server);
  videoService(server, world);
  website(server);

  // `reply.sendFile` can be added only once per server. With a `staticFolder` it is left to the
  // second registration, so that `sendFile('index.html')` below reads from the built app.
  await server.register(fastifyStatic, {
    root: fileURLToPath(new URL('pages', import.meta.url)),
    prefix: '/sandbox/',
    index: 'control.html',
    decorateReply: !staticFolder,
  });
  if (staticFolder) await server.register(fastifyStatic, { root: resolve(staticFolder) });
  // With a static folder, GET "/fines/12?tab=a" gets the app's index page, while a missing
  // "/main.js" has an extension and stays a 404.
  server.setNotFoundHandler((request, reply) => {
    if (request.url.startsWith(basePath)) {
      world.recordCall(request.method, pathOf(request)).status = 404;
      world.problem(pathOf(request), `There is no ${request.method} ${pathOf(request)}`);
    } else if (staticFolder && request.method === 'GET' && !/\.\w+$/.test(request.url.split('?')[0])) {
      // An address of one of the app's pages.
      return reply.sendFile('index.html');
    }
    return reply.code(404).send({ error: `There is no ${request.method} ${request.url}` });
  });
  return { server, world };
}

/**
 * Does not throw: an empty body becomes undefined, and text that is not JSON, such as a form,
 * reaches the route as a string.
 */
function parse(body: string): unknown {
  if (!body) return undefined;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}
