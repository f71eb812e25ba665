import type { FastifyInstance } from 'fastify';
import { randomBytes } from 'node:crypto';
import { html, Markup, page } from './html';
import type { World } from './world';

const answers: Record<string, string> = {
  allow: 'Allow',
  'state-first': 'Allow, and name the state before the code',
  'wrong-state': 'Allow, and return another state',
  cancel: 'Cancel',
  error: 'Fail with another error',
};

/** The identity provider's page. It asks who signs in, and returns to the app with a code or an error. */
export function identityPages(server: FastifyInstance, world: World): void {
  server.get<{ Querystring: Record<string, string> }>('/identity/idshub/authorize', (request, reply) => {
    const { redirect_uri = '', state = '', acr_values = '' } = request.query;
    if (acr_values.endsWith('mobileondevice')) {
      // On a phone the provider's own app takes over.
      const query = request.url.split('?')[1];
      return reply.type('text/html').send(page('Identity provider', goTo(`uaepass://authorize?${query}`)));
    }
    const people = world.accounts.map(({ userName }) => html`<option>${userName}</option>`);
    const buttons = Object.entries(answers).map(
      ([name, text]) => html`<button name="answer" value="${name}">${text}</button>`,
    );
    return reply.type('text/html').send(
      page(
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
      ),
    );
  });

  server.get<{ Querystring: Record<string, string> }>('/identity/answer', (request, reply) => {
    const { userName, answer, redirect_uri, state } = request.query;
    const account = world.find(userName);
    const code = randomBytes(12).toString('base64url');
    if (account && !['cancel', 'error'].includes(answer))
      world.identityCodes.set(code, { account, isSpent: false });
    const results: Record<string, string> = {
      allow: `code=${code}&state=${encodeURIComponent(state)}`,
      'state-first': `state=${encodeURIComponent(state)}&code=${code}`,
      'wrong-state': `code=${code}&state=another`,
      cancel: `error=cancelledOnApp&state=${encodeURIComponent(state)}`,
      error: `error=access_denied&state=${encodeURIComponent(state)}`,
    };
    const address = `${redirect_uri}?${results[answer] ?? ''}`;
    return reply.type('text/html').send(page('Identity provider', goTo(address)));
  });
}

/**
 * A frame can't follow an address of the app's own scheme, and its page can't be seen doing so:
 * it tells the window around it, which stands in for the phone's browser.
 */
const goTo = (address: string): string => html`
  <p>Returning to the app…</p>
  <a href="${address}">Go on</a>
  <script>
    const address = document.querySelector('a').href;
    if (window.parent === window) location.href = address;
    else window.parent.postMessage({ navigatesTo: address }, location.origin);
  </script>
`;
