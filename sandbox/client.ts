import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { AccountKind } from './accounts';
import { basePath } from './api';
import { buildServer } from './server';

/** A signed-in customer of a sandbox that lives for one test. */
export async function signedIn(kind: AccountKind, sandbox = buildServer()) {
  const { server, world } = await sandbox;
  const account = world.copy(kind);
  const authorization = `Bearer ${world.signIn(account).accessToken}`;
  const request = (method: 'GET' | 'POST') => async (path: string, body?: object) => {
    const reply = await server.inject({
      method,
      url: basePath + path,
      headers: { authorization },
      ...(body && { payload: body }),
    });
    // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each test knows what it reads
    return reply.json<ReplyEnvelope<any>>();
  };
  return { server, world, account, get: request('GET'), post: request('POST') };
}

export const search = (searchFilters: object = {}) => ({
  pageNo: 0,
  pageSize: 0,
  desc: false,
  searchFilters,
});
