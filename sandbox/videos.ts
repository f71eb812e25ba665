import type { FastifyInstance } from 'fastify';
import type { World } from './world';

/** The video service's player script lies under this name, here as there. */
export function videoService(server: FastifyInstance, world: World): void {
  server.get('/TvrWeb/videos/iframe_api', (_request, reply) => {
    if (world.settings.videoServiceFailures === 0) return reply.redirect('/sandbox/video-service.js');
    world.settings.videoServiceFailures--;
    return reply.code(503).send();
  });
}
