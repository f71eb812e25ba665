import type { Paged } from '@app/models/reply-envelope.model';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { z } from 'zod';
import { faultFor, inject } from './faults';
import { readFilters, type Filters } from './filters';
import { Refusal } from './refusal';
import type { Account } from './state';
import { languageOf, text, type Language, type Text } from './texts';
import type { Call, Session, World } from './world';

export const basePath = '/TvrApp/api/mobile/';

/** What an endpoint gets to see of a request. */
export interface Request<Body, Who = Account> {
  world: World;
  /** Taken from the token alone. */
  account: Who;
  body: Body;
  query: Filters;
  params: Record<string, string>;
  language: Language;
  say: (text: Text) => string;
  /** The address that app and back end share. */
  origin: string;
  raw: FastifyRequest;
  /** The line of this request on the control page. */
  call: Call;
}

/** The answer is the reply's `data`. An endpoint that says no throws a `Refusal`. */
type Answer<Body, Who> = (request: Request<Body, Who>) => unknown;

/** One file of `families/`: it adds its endpoints to the interface. */
export type Family = (api: Api) => void;

/** An answer that isn't wrapped in `isSuccess`, `data` and `errors`. */
export class BareReply {
  constructor(
    readonly body: unknown,
    readonly status = 200,
  ) {}
}

interface Methods<Who> {
  get(path: string, answer: Answer<undefined, Who>): void;
  post(path: string, answer: Answer<unknown, Who>): void;
  post<Body>(path: string, body: z.ZodType<Body>, answer: Answer<Body, Who>): void;
}

export const bearerToken = ({ headers }: FastifyRequest): string | undefined =>
  /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1];

export const unauthorized = (language: Language): BareReply =>
  new BareReply(
    unsuccessful(new Refusal(text('Please sign in.', 'يرجى تسجيل الدخول.'), 'UNAUTHORIZED'), language),
    401,
  );

export class Api {
  /** Endpoints for signed-in customers. */
  readonly get: Methods<Account>['get'];
  readonly post: Methods<Account>['post'];
  /** Endpoints that work without a sign-in. */
  readonly open: Methods<Account | undefined>;

  private readonly refusals = new Map<string, (refusal: Refusal, language: Language) => BareReply>();

  constructor(
    private readonly server: FastifyInstance,
    private readonly world: World,
  ) {
    ({ get: this.get, post: this.post } = this.methods<Account>(false));
    this.open = this.methods<Account | undefined>(true);
  }

  /** For the one endpoint whose refusals look different. */
  refuseAs(path: string, shape: (refusal: Refusal, language: Language) => BareReply): void {
    this.refusals.set(path, shape);
  }

  private methods<Who>(isOpen: boolean): Methods<Who> {
    const add = (method: 'GET' | 'POST', path: string, rest: unknown[]) => {
      const answer = rest.pop() as Answer<unknown, Account | undefined>;
      const schema = rest.pop() as z.ZodType | undefined;
      this.server.route({
        method,
        url: basePath + path,
        handler: (request, reply) => this.handle(request, reply, isOpen, schema, answer),
      });
    };
    return {
      get: (path, ...rest) => add('GET', path, rest),
      post: (path: string, ...rest: unknown[]) => add('POST', path, rest),
    };
  }

  private async handle(
    request: FastifyRequest,
    reply: FastifyReply,
    isOpen: boolean,
    schema: z.ZodType | undefined,
    answer: Answer<unknown, Account | undefined>,
  ): Promise<unknown> {
    const path = pathOf(request);
    const language = languageOf(request.headers['accept-language']);
    const session = this.sessionOf(request, reply);
    const account = session?.account;
    const call = this.world.recordCall(request.method, path, account);
    const fault = faultFor(this.world, path, account, request.body);
    // A refused token has run out. Still good, it would let a late "logout" end the user's next session.
    if (session && fault?.status === 401) session.endsAt = 0;

    const run = async () => {
      if (!account && !isOpen) return unauthorized(language);
      const body = schema ? this.checked(path, schema, request.body, account) : request.body;
      const say = (words: Text) => words[language];
      const query = readFilters(request.query);
      const params = request.params as Record<string, string>;
      return answer({
        world: this.world,
        account,
        body,
        query,
        params,
        language,
        say,
        origin: originOf(request),
        raw: request,
        call,
      });
    };

    try {
      const data = fault ? await inject(fault, run) : await run();
      if (data === undefined && fault?.kind === 'no-answer') return reply.hijack();
      if (fault?.kind === 'lose-answer') {
        reply.hijack();
        // The answer breaks off after its head. Without one, a browser sends the request again by itself.
        reply.raw.writeHead(200, { 'Content-Length': 1000 });
        reply.raw.write('{', () => request.raw.socket.destroy());
        return reply;
      }
      const bare = data instanceof BareReply ? data : new BareReply(successful(data));
      call.status = bare.status;
      return reply.code(bare.status).send(bare.body);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const shape = this.refusals.get(path);
      const bare = shape?.(error, language) ?? new BareReply(unsuccessful(error, language));
      call.status = bare.status;
      call.note = `refused: ${error.message}`;
      return reply.code(bare.status).send(bare.body);
    } finally {
      if (fault) call.note = `fault: ${fault.kind}`;
    }
  }

  private sessionOf(request: FastifyRequest, reply: FastifyReply): Session | undefined {
    const token = bearerToken(request);
    const session = this.world.sessions.find(open => open.accessToken === token);
    const left = (session?.endsAt ?? 0) - Date.now();
    if (!session || left <= 0) return undefined;
    if (this.world.settings.announcesExpiry && left < (session.endsAt - session.startedAt) / 4) {
      reply.header('is-token-expired', 'true');
    }
    return session;
  }

  /** A missing or misspelt field is a mistake of the app; fields beyond the known ones pass. */
  private checked(path: string, schema: z.ZodType, body: unknown, account?: Account): unknown {
    const result = schema.safeParse(body);
    if (result.success) return result.data;
    const wrong = result.error.issues.map(issue => `"${issue.path.join('.')}" ${issue.message}`).join('; ');
    const got = body && typeof body === 'object' ? Object.keys(body).join(', ') : typeof body;
    const message = `Wrong body for ${path}: ${wrong}. It has: ${got}`;
    this.world.problem(path, message, account);
    throw new Refusal(text(message, message), 'INVALID_BODY');
  }
}

/** A list without entries comes without `data`. */
const successful = (data: unknown) => {
  const { items = data } = (data ?? {}) as Partial<Paged<unknown>>;
  const isEmptyList = Array.isArray(items) && !items.length;
  return { isSuccess: true, data: isEmptyList ? null : (data ?? null), errors: [] };
};

const unsuccessful = (refusal: Refusal, language: Language) => ({
  isSuccess: false,
  data: null,
  errors: refusal.text ? [{ code: refusal.code, message: refusal.text[language] }] : [],
});

const originOf = (request: FastifyRequest): string => new URL(`${request.protocol}://${request.host}`).origin;

export const pathOf = (request: FastifyRequest): string =>
  request.url
    .split('?')[0]
    .replace(/\/{2,}/g, '/')
    .replace(basePath, '');
