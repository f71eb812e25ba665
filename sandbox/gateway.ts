import type { FastifyInstance, FastifyReply } from 'fastify';
import { html, Markup, page } from './html';
import { payCheckout, resultPath, type Checkout } from './money';
import type { World } from './world';

interface Button {
  text: string;
  /** Whether the card is charged. */
  pays: boolean;
  /** What the result address tells; without it the gateway doesn't return. */
  result?: (checkout: Checkout) => Record<string, string | undefined>;
}

const buttons: Record<string, Button> = {
  pay: {
    text: 'Pay',
    pays: true,
    result: ({ reference, txnRef, permitNumber }) => ({
      paymentCode: '1',
      paymentReferenceNumber: reference,
      txnRef,
      permitNum: permitNumber,
    }),
  },
  'pay-without-reference': {
    text: 'Pay, and return without a reference',
    pays: true,
    result: () => ({ paymentCode: '1' }),
  },
  refuse: { text: 'Refuse the card', pays: false, result: () => ({ paymentCode: '2' }) },
  'unknown-code': { text: 'Return with an unknown code', pays: false, result: () => ({ paymentCode: '7' }) },
  'no-code': { text: 'Return without a code', pays: false, result: () => ({}) },
  stay: { text: 'Pay, and stay here', pays: true },
};

const states = {
  paid: 'This payment has been made.',
  refused: 'This payment was refused.',
  void: 'This payment was replaced by another one.',
};

/** The payment gateway's pages, and the one to which it returns. */
export function gatewayPages(server: FastifyInstance, world: World): void {
  const checkoutOf = (id: string) => world.checkouts.find(checkout => checkout.id === id);
  const show = (reply: FastifyReply, content: string) =>
    reply.type('text/html').send(page('Card payment', content));

  server.get<{ Params: { id: string } }>('/gateway/:id', (request, reply) => {
    const checkout = checkoutOf(request.params.id);
    if (!checkout) return show(reply.code(404), html`<p>There is no such payment.</p>`);
    if (checkout.state !== 'open') return show(reply, html`<p>${states[checkout.state]}</p>`);
    return show(reply, form(checkout) + (world.settings.gatewayNeverLoads ? endless : ''));
  });

  server.post<{ Params: { id: string; button: string } }>('/gateway/:id/:button', (request, reply) => {
    const { id, button: name } = request.params;
    const checkout = checkoutOf(id);
    if (name === 'never-finish') return show(reply, html`<p>This page never finishes loading.</p>` + endless);
    const button = buttons[name];
    if (!checkout || !button) return reply.code(404).send();
    // Once it is settled, every button only says so.
    if (checkout.state !== 'open') return reply.redirect(`/gateway/${id}`, 303);
    if (button.pays) payCheckout(world, checkout);
    else checkout.state = 'refused';
    return reply.redirect(
      button.result ? resultAddress(checkout, button.result(checkout)) : `/gateway/${id}`,
      303,
    );
  });

  /** Keeps a page from ever being complete. */
  server.get('/gateway/endless.png', (_request, reply) => reply.hijack());

  server.get(resultPath, (_request, reply) => show(reply, html`<p>Returning to the app…</p>`));
}

const endless = html`<img src="/gateway/endless.png" alt="" />`;

const form = ({ id, title, purchase }: Checkout): string => {
  const all = Object.entries(buttons).map(([name, { text }]) => [name, text]);
  const rows = [...all, ['never-finish', 'Open a page that never finishes loading']].map(
    ([name, text]) => html`<button formaction="/gateway/${id}/${name}">${text}</button>`,
  );
  return html`
    <p>${title.en} · ${title.ar}</p>
    <p class="amount">${purchase.amount.toFixed(2)} AED</p>
    <form method="post">${new Markup(rows)}</form>
  `;
};

/** References are written raw, with the "+" and "=" that they hold. */
function resultAddress({ resultAddress }: Checkout, result: Record<string, string | undefined>): string {
  const pairs = Object.entries(result).filter(([, value]) => value !== undefined);
  return pairs.length
    ? `${resultAddress}?${pairs.map(([name, value]) => `${name}=${value}`).join('&')}`
    : resultAddress;
}
