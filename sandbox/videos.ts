/*
 * Serves the video player's page and script, read from disk on each request, and makes the loading
 * of the video service's script fail as often as the settings say.
 */
import type { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import type { World } from './world';

const folder = new URL('../video-player/', import.meta.url);
const serviceScript = 'https://www.youtube.com/iframe_api';

/** The page that plays videos, with a stand-in for the video service's own script. */
export function videoService(server: FastifyInstance, world: World): void {
  server.get('/TvrWeb/videos/', async (_request, reply) => {
    const page = await readFile(new URL('index.html', folder), 'utf8');
    // The relative address resolves to the `iframe_api` route below, which the page's own folder
    // address makes possible.
    return reply.type('text/html').send(page.replace(serviceScript, 'iframe_api'));
  });
  server.get('/TvrWeb/videos/player.js', async (_request, reply) =>
    reply.type('text/javascript').send(await readFile(new URL('player.js', folder), 'utf8')),
  );
  server.get('/TvrWeb/videos/iframe_api', (_request, reply) => {
    if (world.settings.videoServiceFailures === 0) return reply.redirect('/sandbox/video-service.js');
    // Counts down, so a setting of 2 gives two 503 replies and then redirects.
    world.settings.videoServiceFailures--;
    return reply.code(503).send();
  });
}
