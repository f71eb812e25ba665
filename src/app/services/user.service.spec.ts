import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import type { Profile } from '@app/models/profile.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { succeeded } from '@app/utilities/replies';
import { ApiHelperService } from './core/api-helper.service';
import { AuthenticationService } from './core/authentication.service';
import { UserService } from './user.service';

describe('the shared profile', () => {
  const reply = (email: string, isSuccess = true) =>
    ({ isSuccess, data: { email } }) as ReplyEnvelope<Profile>;
  let requests: Subject<ReplyEnvelope<Profile>>[];
  let users: UserService;
  const signedOut = new Subject<void>();
  const post = vi.fn();

  beforeEach(() => {
    requests = [];
    const get = () => {
      requests.push(new Subject());
      return requests.at(-1);
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiHelperService, useValue: { get, post, getInterceptorHeaders: () => undefined } },
        { provide: AuthenticationService, useValue: { signedOut } },
      ],
    });
    users = TestBed.inject(UserService);
  });

  const read = (clear = false) => {
    const seen: string[] = [];
    const subscription = users.getProfile(['profileId'], clear).subscribe({
      next: ({ data }) => seen.push(data.email),
      complete: () => seen.push('end'),
    });
    return { seen, subscription };
  };
  const answer = (request: number, value: ReplyEnvelope<Profile>) => {
    requests[request].next(value);
    requests[request].complete();
  };

  it('serves everybody with one request, also when the first reader has left', () => {
    read().subscription.unsubscribe();
    const second = read();
    answer(0, reply('a'));
    expect([second.seen, read().seen, requests.length]).toEqual([['a', 'end'], ['a', 'end'], 1]);
  });

  it('asks again after a refusal, a failure and a sign-out', () => {
    const refused = read();
    answer(0, reply('refused', false));
    const failed = read();
    requests[1].error(new Error());
    read();
    answer(2, reply('a'));
    signedOut.next();
    read();
    expect([refused.seen, failed.seen, requests.length]).toEqual([['refused', 'end'], ['end'], 4]);
  });

  it('keeps a newer answer when an older request fails late', () => {
    read();
    read(true);
    answer(1, reply('new'));
    requests[0].error(new Error());
    expect([read().seen, requests.length]).toEqual([['new', 'end'], 2]);
  });

  it.each([
    ['a change', of(succeeded(null))],
    ['one without an answer', throwError(() => new Error())],
  ])('is asked for again after %s', (_, change) => {
    read();
    answer(0, reply('old'));
    post.mockReturnValue(change);
    users.syncProfile().subscribe({ error: () => undefined });
    const after = read();
    answer(1, reply('new'));
    expect([after.seen, requests.length]).toEqual([['new', 'end'], 2]);
  });
});
