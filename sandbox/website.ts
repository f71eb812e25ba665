import type { FastifyInstance } from 'fastify';
import { html, page } from './html';

/** The operator's own website, which the app opens over itself. */
export function website(server: FastifyInstance): void {
  server.get('/TvrWeb/website', (_request, reply) =>
    reply
      .type('text/html')
      .send(page('Toll and parking', html`<p>News, tariffs and offices of the operator stand here.</p>`)),
  );
}
