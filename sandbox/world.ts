import { randomBytes } from 'node:crypto';
import { accounts, type AccountKind } from './accounts';
import { createAccount } from './seeds';
import { text } from './texts';
import { Codes } from './codes';
import type { Checkout } from './money';
import type { Fault } from './faults';
import { Refusal } from './refusal';
import type { Account } from './state';

export interface Session {
  account: Account;
  accessToken: string;
  refreshToken: string;
  startedAt: number;
  endsAt: number;
}

export interface Call {
  at: string;
  method: string;
  path: string;
  account?: string;
  status?: number;
  /** The refusal, the fault, or what the app got wrong. */
  note?: string;
}

/** A mistake of the app, not of its user: an unknown path, a body that lacks a field, a token used twice. */
export interface Problem {
  at: string;
  path: string;
  account?: string;
  what: string;
}

export interface Message {
  at: string;
  account: string;
  sentTo: string;
  text: string;
}

export interface Report {
  at: string;
  account?: string;
  /** What is reported. */
  kind?: string;
  body: unknown;
}

/** A phone that gets the notifications of its newest user. */
export interface Device {
  token: string;
  type: number;
  account: string;
}

const freshSettings = () => ({
  isUnderMaintenance: false,
  accessTokenSeconds: 120,
  codeSeconds: 300,
  /** The header "is-token-expired" on replies in the last quarter of a token's life. */
  announcesExpiry: true,
  /** How long after a card payment the paid things show as paid. */
  paidShowsAfterSeconds: 0,
  /** How long after a top-up the wallet pays what it owes. */
  debtsPaidAfterSeconds: 5,
  /** The gateway's first page never finishes loading. */
  gatewayNeverLoads: false,
  /** The identity provider's page does not open its app. */
  providerKeepsUser: false,
  /** Card checkouts succeed, but name no page. */
  answersWithoutPostUrl: false,
  /** How often the video service's script fails to load. */
  videoServiceFailures: 0,
  appSettings: {
    checkStoreVersion: true,
    androidVersion: '1.0.0',
    iosVersion: '1.0.0',
    isForceUpdateAndroid: false,
    isForceUpdateIos: false,
    paymentTimeoutMS: 840_000,
    version: '1.0.0',
    environment: 'Sandbox',
  },
});

export class World {
  settings = freshSettings();
  accounts: Account[] = [];
  sessions: Session[] = [];
  codes = this.newCodes();
  /** The identity provider's codes, each good for one sign-in. */
  identityCodes = new Map<string, { account: Account; isSpent: boolean }>();
  /** Who came through the identity provider and must still complete something. */
  provedByProvider = new Set<Account>();
  /** E-mail addresses that a code has confirmed. */
  confirmedAddresses = new Set<string>();
  /** Links and passwords that were "sent". */
  messages: Message[] = [];
  /** Those of the links to a new password. */
  resetTokens = new Map<string, Account>();
  private readonly spentChallenges = new Set<string>();
  faults: Fault[] = [];
  calls: Call[] = [];
  problems: Problem[] = [];
  errorLog: Report[] = [];
  evaluations: Report[] = [];
  /** From the road: service requests and obstructing vehicles. */
  reports: Report[] = [];
  devices: Device[] = [];
  checkouts: Checkout[] = [];
  private readonly timers = new Set<NodeJS.Timeout>();
  private lastId = 1000;

  constructor() {
    this.reset();
  }

  reset(): void {
    this.lastId = 1000;
    this.settings = freshSettings();
    this.sessions = [];
    this.codes = this.newCodes();
    this.identityCodes.clear();
    this.provedByProvider.clear();
    this.confirmedAddresses.clear();
    this.spentChallenges.clear();
    this.resetTokens.clear();
    this.messages = [];
    this.faults = [];
    this.calls = [];
    this.problems = [];
    this.errorLog = [];
    this.evaluations = [];
    this.reports = [];
    this.devices = [];
    this.checkouts = [];
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
    this.accounts = [];
    for (const kind of Object.keys(accounts) as AccountKind[]) {
      this.accounts.push(createAccount(this, kind, accounts[kind].userName));
    }
  }

  private newCodes(): Codes {
    return new Codes(() => this.settings.codeSeconds);
  }

  /** Ids are unique over all accounts, so that nobody meets somebody else's record by chance. */
  nextId(): number {
    return ++this.lastId;
  }

  /** A user name is the e-mail address, the identity number or a traffic file number. */
  find(userName: string): Account | undefined {
    const name = userName.trim().toLowerCase();
    return this.accounts.find(
      account =>
        account.userName.toLowerCase() === name ||
        account.profile.email.toLowerCase() === name ||
        account.profile.userProfile.identityNumber === name ||
        account.profile.trafficFiles.some(file => file.trafficNumber === name),
    );
  }

  /** The seeded account as it was at the start, under a name of its own. */
  copy(kind: AccountKind): Account {
    const [name, domain] = accounts[kind].userName.split('@');
    const account = createAccount(this, kind, `${name}.${this.nextId()}@${domain}`);
    this.accounts.push(account);
    return account;
  }

  /** Back to the start, under the same name. */
  resetAccount(userName: string): void {
    const at = this.accounts.findIndex(account => account.userName === userName);
    const { kind } = this.accounts[at] ?? {};
    if (!kind || kind === 'registered') return;
    this.signOut(this.accounts[at]);
    this.accounts[at] = createAccount(this, kind, userName);
  }

  signIn(account: Account): Session {
    const startedAt = Date.now();
    const session = {
      account,
      accessToken: randomBytes(24).toString('base64url'),
      refreshToken: randomBytes(24).toString('base64'),
      startedAt,
      endsAt: startedAt + this.settings.accessTokenSeconds * 1000,
    };
    this.sessions.push(session);
    return session;
  }

  signOut(account: Account): void {
    this.sessions = this.sessions.filter(session => session.account !== account);
  }

  message(account: Account, sentTo: string, text: string): void {
    this.messages.push({ at: new Date().toISOString(), account: account.userName, sentTo, text });
  }

  /** The answer of a solved challenge can be checked once; after a success it stays good for the next steps. */
  useChallenge(answer: string | null | undefined, staysGood: boolean): void {
    if (!answer) return;
    if (this.spentChallenges.has(answer)) {
      throw new Refusal(
        text('Please solve the challenge again.', 'يرجى حل التحقق مرة أخرى.'),
        'CHALLENGE_SPENT',
      );
    }
    if (!staysGood) this.spentChallenges.add(answer);
  }

  /** Forgotten when the sandbox starts afresh. */
  later(seconds: number, action: () => void): void {
    if (seconds === 0) return action();
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      action();
    }, seconds * 1000).unref();
    this.timers.add(timer);
  }

  /** What must never stand in the error log. */
  secrets(): [kind: string, secret: string][] {
    return [
      ...this.accounts.map(({ password }): [string, string] => ['password', password]),
      ...this.codes.sent.map(({ code }): [string, string] => ['one-time code', code]),
      ...this.sessions.map(({ accessToken }): [string, string] => ['token', accessToken]),
    ];
  }

  recordCall(method: string, path: string, account?: Account): Call {
    const call: Call = { at: new Date().toISOString(), method, path, account: account?.userName };
    this.calls.push(call);
    if (this.calls.length > 2000) this.calls.shift();
    return call;
  }

  report(kind: string, body: unknown, account: Account): void {
    this.reports.push({ at: new Date().toISOString(), account: account.userName, kind, body });
  }

  problem(path: string, what: string, account?: Account): void {
    this.problems.push({ at: new Date().toISOString(), path, what, account: account?.userName });
  }
}
