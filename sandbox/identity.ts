import type { FastifyInstance } from 'fastify';
import { randomBytes } from 'node:crypto';
import { html, Markup, page } from './html';
import type { Account } from './state';
import type { World } from './world';

type Query = Record<'redirect_uri' | 'state' | 'acr_values' | 'userName' | 'answer', string>;

/** What the provider answers, and the query with which it returns to the app. */
const answers: Record<string, { text: string; result: (code: string, state: string) => string }> = {
  allow: { text: 'Allow', result: (code, state) => `code=${code}&state=${state}` },
  'state-first': {
    text: 'Allow, and name the state before the code',
    result: (code, state) => `state=${state}&code=${code}`,
  },
  'wrong-state': { text: 'Allow, and return another state', result: code => `code=${code}&state=another` },
  cancel: { text: 'Cancel', result: (_, state) => `error=cancelledOnApp&state=${state}` },
  error: { text: 'Fail with another error', result: (_, state) => `error=access_denied&state=${state}` },
};

/** The identity provider: its web page, and a page that stands in for its app on the phone. */
export function identityPages(server: FastifyInstance, world: World): void {
  server.get<{ Querystring: Query }>('/identity/idshub/authorize', (request, reply) => {
    const isPhone = request.query.acr_values?.endsWith('mobileondevice');
    if (isPhone && !world.settings.providerKeepsUser)
      return reply.redirect(`/identity/app?${request.url.split('?')[1]}`);
    return reply.type('text/html').send(question(world, request.query));
  });

  server.get<{ Querystring: Query }>('/identity/app', (request, reply) =>
    reply.type('text/html').send(question(world, request.query)),
  );

  server.get<{ Querystring: Query }>('/identity/answer', (request, reply) => {
    const { userName, answer, redirect_uri, state } = request.query;
    const account = world.find(userName);
    if (!account || !answers[answer]) return reply.code(404).send();
    const result = answers[answer].result(newCode(world, account), encodeURIComponent(state));
    return reply.redirect(`${redirect_uri}?${result}`);
  });

  /** Where a desktop browser returns: it can't follow the app's own scheme, so the page's script tells the app. */
  server.get('/identity/wayl-mobile-login', (_request, reply) =>
    reply.type('text/html').send(
      page(
        'Identity provider',
        html`<p>Returning to the app…</p>
          <script src="/sandbox/return.js"></script>`,
      ),
    ),
  );
}

function newCode(world: World, account: Account): string {
  const code = randomBytes(12).toString('base64url');
  world.identityCodes.set(code, { account, isSpent: false });
  return code;
}

function question(world: World, { redirect_uri = '', state = '' }: Query): string {
  const people = world.accounts.map(({ userName }) => html`<option>${userName}</option>`);
  const buttons = Object.entries(answers).map(
    ([name, { text }]) => html`<button name="answer" value="${name}">${text}</button>`,
  );
  return page(
    'Identity provider',
    html`
      <form action="/identity/answer">
        <label
          >Who signs in?
          <select name="userName">
            ${new Markup(people)}
          </select></label
        >
        <input type="hidden" name="redirect_uri" value="${redirect_uri}" />
        <input type="hidden" name="state" value="${state}" />
        ${new Markup(buttons)}
      </form>
    `,
  );
}
