import type { FastifyInstance } from 'fastify';
import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { accounts, password, type AccountKind } from './accounts';
import { faultKinds } from './faults';
import type { Checkout } from './money';
import { people } from './people';
import type { Account, Switches } from './state';
import type { World } from './world';

const newFault = z.object({
  path: z.string().min(1),
  kind: z.enum(faultKinds),
  account: z.string().optional(),
  after: z.number().default(0),
  times: z.number().positive().optional(),
  status: z.number().optional(),
  milliseconds: z.number().default(3000),
  message: z.string().optional(),
  code: z.string().optional(),
  reply: z.unknown().optional(),
});

/** Shows and steers the sandbox: a page for people, the same as JSON for journeys. */
export function controlPage(server: FastifyInstance, world: World): void {
  server.get('/sandbox', (_request, reply) => reply.redirect('/sandbox/'));

  server.get<{ Querystring: { account?: string } }>('/sandbox/state', request => {
    const { account } = request.query;
    const newest = <T extends { account?: string }>(records: T[]) =>
      records.filter(record => !account || record.account === account).reverse();
    return {
      settings: world.settings,
      // The records of one account only: all of them together are megabytes.
      accounts: account
        ? world.accounts.filter(({ userName }) => userName === account)
        : world.accounts.map(briefly),
      codes: world.codes.sent.filter(({ subject }) => !account || subject === account).reverse(),
      messages: newest(world.messages),
      people,
      checkouts: newest(world.checkouts.map(toShow)),
      faults: world.faults,
      problems: newest(world.problems),
      errorLog: newest(world.errorLog),
      evaluations: newest(world.evaluations),
      reports: newest(world.reports),
      devices: newest(world.devices),
      calls: newest(world.calls),
    };
  });

  server.post('/sandbox/reset', () => {
    world.reset();
    return { done: true };
  });

  server.post('/sandbox/settings', request => {
    const { appSettings, ...others } = request.body as Partial<World['settings']>;
    Object.assign(world.settings, others);
    Object.assign(world.settings.appSettings, appSettings);
    return world.settings;
  });

  server.get('/sandbox/accounts', () =>
    Object.values(accounts).map(({ userName, shows }) => ({ userName, password, shows })),
  );

  /** Where the link of a forgotten password leads. */
  server.get<{ Params: { token: string } }>('/sandbox/new-password/:token', (request, reply) => {
    const account = world.resetTokens.get(request.params.token);
    world.resetTokens.delete(request.params.token);
    if (!account) return reply.code(404).send('This link has been used already.');
    account.password = `Wl-${randomBytes(5).toString('hex')}A7`;
    return `The new password of ${account.userName} is ${account.password}`;
  });

  server.post('/sandbox/accounts/balance', (request, reply) => {
    const { userName, code, balance } = request.body as { userName: string; code: string; balance: number };
    const wallet = world.find(userName)?.wallets.find(other => other.code === code);
    if (!wallet) return reply.code(404).send({ error: 'There is no such wallet' });
    wallet.balance = balance;
    return wallet;
  });

  /** A fresh copy of a seeded account, so that journeys run side by side. */
  server.post('/sandbox/accounts/copy', (request, reply) => {
    const { kind } = request.body as { kind: AccountKind };
    if (!(kind in accounts)) {
      return reply.code(400).send({ error: `"kind" must be one of ${Object.keys(accounts).join(', ')}` });
    }
    const account = world.copy(kind);
    return { userName: account.userName, password: account.password, account };
  });

  server.post('/sandbox/accounts/reset', request => {
    world.resetAccount((request.body as { userName: string }).userName);
    return { done: true };
  });

  server.post('/sandbox/accounts/switches', (request, reply) => {
    const { userName, ...switches } = request.body as { userName: string } & Partial<Switches>;
    const account = world.find(userName);
    if (!account) return reply.code(404).send({ error: 'There is no such account' });
    return Object.assign(account.switches, switches);
  });

  /** The next request of the account meets a 401, as if its token had grown old. */
  server.post('/sandbox/accounts/expire-tokens', request => {
    const { userName } = request.body as { userName: string };
    const sessions = world.sessions.filter(({ account }) => account.userName === userName);
    for (const session of sessions) session.endsAt = 0;
    return { expired: sessions.length };
  });

  server.post('/sandbox/faults', (request, reply) => {
    const wanted = newFault.safeParse(request.body);
    if (!wanted.success) return reply.code(400).send({ error: z.prettifyError(wanted.error) });
    const { kind, status } = wanted.data;
    const fault = { ...wanted.data, id: world.nextId(), status: status ?? (kind === 'status' ? 500 : 200) };
    world.faults.push(fault);
    return fault;
  });

  server.delete('/sandbox/faults', () => {
    world.faults = [];
    return { done: true };
  });
  server.delete<{ Params: { id: string } }>('/sandbox/faults/:id', request => {
    world.faults = world.faults.filter(({ id }) => id !== Number(request.params.id));
    return { done: true };
  });
}

const briefly = ({ kind, userName, password, profile }: Account) => ({
  kind,
  userName,
  password,
  shows: kind === 'registered' ? 'registered in the app' : accounts[kind].shows,
  alsoKnownAs: [profile.userProfile.identityNumber, ...profile.trafficFiles.map(file => file.trafficNumber)],
});

const toShow = ({ id, account, title, purchase, state, reference, txnRef }: Checkout) => ({
  id,
  account: account.userName,
  title: title.en,
  purchase,
  state,
  reference,
  txnRef,
});
