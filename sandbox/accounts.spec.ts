import { describe, expect, it } from 'vitest';
import { accounts, password, type AccountKind } from './accounts';
import { basePath } from './api';
import { signedIn } from './client';
import { buildServer } from './server';

const form = (fields: Record<string, string>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

async function visitor() {
  const { server, world } = await buildServer();
  const post = async (path: string, payload: object | string) => {
    const headers = { 'content-type': 'application/json' };
    return server.inject({ method: 'POST', url: basePath + path, headers, payload });
  };
  const login = async (username: string, typed = password, more = {}) => {
    const reply = await post('login', form({ grant_type: 'password', username, password: typed, ...more }));
    const { access_token, refresh_token, data } = reply.statusCode === 200 ? reply.json() : {};
    return { reply, access_token, refresh_token, profile: data && JSON.parse(data).data };
  };
  const ask = async (path: string, payload: object) => (await post(path, payload)).json();
  const lastCode = () => world.codes.sent.at(-1)!.code;
  return { world, server, post, login, ask, lastCode };
}

describe('a sign-in', () => {
  it.each<[AccountKind, object]>([
    ['secondFactor', { needSecondaryAuthentication: true }],
    ['additionalData', { isNeedAdditionalData: true }],
    ['emailChange', { isNeedToChangeEmail: true }],
  ])('of "%s" gives no token while something is due', async (kind, flags) => {
    const { login } = await visitor();
    const { access_token, profile } = await login(accounts[kind].userName);
    expect(access_token).toBeUndefined();
    expect(profile).toMatchObject(flags);
  });

  it('is complete with the code that was sent, once', async () => {
    const { login, lastCode } = await visitor();
    const { userName } = accounts.secondFactor;
    await login(userName);
    const otpValue = lastCode();
    expect((await login(userName, password, { otpValue: '000000' })).access_token).toBeUndefined();
    expect((await login(userName, password, { otpValue })).access_token).toBeTruthy();
    expect((await login(userName, password, { otpValue })).access_token).toBeUndefined();
  });

  it('is refused with the message and the standard refusal in one text', async () => {
    const { login } = await visitor();
    const { reply } = await login(accounts.plain.userName, 'wrong');
    expect(reply.statusCode).toBe(400);
    expect(reply.body).toMatch(/^\{"Errors":\[\{.*"Message":".+"\}\]\}\{"error":"invalid_grant"\}$/);
  });

  it('is refreshed once with each refresh token, a "+" in it included', async () => {
    const { login, post, world } = await visitor();
    await login(accounts.plain.userName);
    const session = world.sessions[0];
    session.refreshToken = 'a+b/c==';
    const body = form({
      grant_type: 'refresh_token',
      refresh_token: session.refreshToken,
      username: accounts.plain.userName,
    });
    expect((await post('login', body)).json().access_token).toBeTruthy();
    expect((await post('login', body)).statusCode).toBe(400);
    expect(world.problems).toHaveLength(1);
  });

  it('outlives the late sign-out of an earlier one whose token was refused', async () => {
    const { login, server, world } = await visitor();
    const { access_token } = await login(accounts.plain.userName);
    const headers = { authorization: `Bearer ${access_token}` };
    const payload = { path: 'validate-token', kind: 'status', status: 401 };
    await server.inject({ method: 'POST', url: '/sandbox/faults', payload });
    await server.inject({ method: 'POST', url: `${basePath}validate-token`, headers });
    const next = await login(accounts.plain.userName);
    await server.inject({ method: 'POST', url: `${basePath}logout`, headers });
    expect(world.sessions.map(({ accessToken }) => accessToken)).toContain(next.access_token);
  });
});

it.each(['provider', 'password'])('an address is changed after a sign-in by %s', async way => {
  const { ask, login, post, lastCode, server, world } = await visitor();
  const { userName } = accounts.emailChange;
  const newAddress = 'changed@wayl.test';
  const query = new URLSearchParams({
    userName,
    answer: 'allow',
    redirect_uri: 'http://localhost/',
    state: 's',
  });
  const { headers } = await server.inject(`/identity/answer?${query}`);
  const code = new URL(String(headers.location)).searchParams.get('code')!;
  const byCode = async (more = '') => {
    const reply = await post('login', `grant_type=password&code=${code}${more}`);
    return reply.statusCode === 200 ? reply.json() : undefined;
  };
  const { uaePassProfile, isNeedToChangeEmail } = JSON.parse((await byCode()).data).data;
  expect(isNeedToChangeEmail).toBe(true);
  const again = `&username=${newAddress}&uaePassProfile=${JSON.stringify(uaePassProfile)}`;
  expect(await byCode(again)).toBeUndefined();

  const { data: identityIndicator } = await ask('send-otp-email', { emailAddress: newAddress });
  await ask('verify-otp-email', { identityIndicator, otpValue: lastCode() });
  const reply = way === 'provider' ? await byCode(again) : await login(newAddress);

  expect(reply.access_token).toBeTruthy();
  expect(world.find(userName)).toBeUndefined();
  expect(await byCode(again)).toBeUndefined();
});

it('data is completed in five steps, and only the new password signs in', async () => {
  const { ask, login, lastCode, world } = await visitor();
  const [{ trafficNumber: userName }] = world.find(accounts.additionalData.userName)!.profile.trafficFiles;
  const record = { userName, password: encodeURIComponent(password), email: 'new.address@wayl.test' };
  const path = 'additional-information/';

  const { data: mail } = await ask(`${path}send-email-otp`, record);
  const withMail = { ...record, identityIndicator: mail, otp: lastCode() };
  const { data: mobiles } = await ask(`${path}verify-email-otp`, withMail);
  expect(mobiles).toHaveLength(3);
  const picked = { ...withMail, identityIndicator: mobiles[1].identityIndicator };
  const { data: sms } = await ask(`${path}send-mobile-otp`, picked);
  const withSms = { ...record, identityIndicator: sms, otp: lastCode() };
  expect((await ask(`${path}verify-mobile-otp`, withSms)).isSuccess).toBe(true);
  const newPassword = 'Other+1&word';
  const done = await ask(`${path}submit`, { ...withSms, newPassword, confirmPassword: newPassword });

  expect(done.isSuccess).toBe(true);
  expect((await login(userName)).access_token).toBeUndefined();
  expect((await login(userName, newPassword)).access_token).toBeTruthy();
});

it('a registration needs both codes and leaves vehicles to register', async () => {
  const { ask, login, lastCode, world, server } = await visitor();
  const email = 'huda@wayl.test';

  const { data: mail } = await ask('send-otp-email', { emailAddress: email });
  await ask('verify-otp-email', { identityIndicator: mail, otpValue: lastCode() });
  const { data } = await ask('traffic-mobile', { trafficFileSource: 'DUBAI', trafficCode: '44556677' });
  const { identityIndicator: picked } = data.mobiles[0];
  const { data: first } = await ask('send-otp-mobile', { identityIndicator: picked, userName: email });
  const { data: second } = await ask('send-otp-mobile', { identityIndicator: first, userName: email });
  const code = { identityIndicator: second, otpValue: lastCode() };
  const { data: person } = await ask('verify-otp-mobile', { userName: email, ...code });
  const stamps = { additionalStamps: ['VehicleRegistrationReflectionCheck'] };
  const passwords = { password, confirmPassword: password };
  const record = { ...person, ...code, ...stamps, ...passwords, email, isDontHaveEmiratesId: false };
  expect((await ask('register', { ...record, otpValue: '000000' })).isSuccess).toBe(false);
  expect((await ask('register', record)).errors).toEqual([]);

  const { access_token } = await login(email);
  const reply = await server.inject({
    method: 'POST',
    url: `${basePath}search-vehicles`,
    headers: { authorization: `Bearer ${access_token}` },
    payload: { pageNo: 1, pageSize: 100, searchFilters: { searchIsRegistered: false } },
  });
  expect(reply.json().data.totalCount).toBe(2);
  expect(world.problems).toEqual([]);
});

it('records of another account are refused like unknown ones', async () => {
  const sandbox = buildServer();
  const owner = await signedIn('plain', sandbox);
  const stranger = await signedIn('plain', sandbox);
  const [wallet] = owner.account.wallets;
  const vehicle = owner.account.vehicles.find(({ isOwn }) => isOwn)!;
  const fine = owner.account.fines.find(({ isPaid, isFreezed }) => !isPaid && !isFreezed)!;
  const parkingFine = owner.account.parkingFines.find(({ isPayable }) => isPayable)!;
  const redirectSubURL = 'http://localhost/TvrWeb/payment-result';
  const requests: [string, object?][] = [
    [`vehicle-by-id?id=${vehicle.id}`],
    [`fine-by-id?id=${fine.id}`],
    ['vehicles-wallet-change', { vehicleIds: [vehicle.id], walletToken: stranger.account.wallets[0].token }],
    ['pay-fine-by-wallet', { fineIds: [fine.id], walletToken: stranger.account.wallets[0].token }],
    ['fines-payment-checkout', { fineIds: [fine.id] }],
    ['parkora/fine/payment-checkout', { pvtNumbers: [parkingFine.pvtNum], redirectSubURL }],
    ['top-up', { walletToken: wallet.token, amount: 100 }],
    ['wallets-edit', { ...wallet, englishName: 'Mine now' }],
  ];
  for (const [path, body] of requests) {
    const reply = body ? await stranger.post(path, body) : await stranger.get(path);
    expect(reply, path).toMatchObject({ isSuccess: false, errors: [{ message: expect.any(String) }] });
  }
  expect(owner.world.problems).toEqual([]);
  expect((await owner.get(`vehicle-by-id?id=${vehicle.id}`)).isSuccess).toBe(true);
});
