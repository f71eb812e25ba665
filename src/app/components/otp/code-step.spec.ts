import { HttpErrorResponse } from '@angular/common/http';
import { Component, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, type Observable, of, throwError } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { BaseComponent } from '@app/pages/base.component';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { CodeStep } from './code-step';
import { OtpComponent } from './otp.component';

@Component({
  selector: 'app-host',
  template: '<app-otp (verify)="code.verify($event)" (resend)="code.request()" />',
  imports: [OtpComponent],
})
class HostComponent extends BaseComponent {
  @ViewChild(OtpComponent) readonly otp!: OtpComponent;
  isSending = false;
  answer: Observable<ReplyEnvelope> = NEVER;
  readonly sent: string[] = [];
  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    verify: otp => {
      this.sent.push(otp);
      return this.answer;
    },
    verified: {},
    request: () => this.answer,
    afterRequest: () => 'empty',
  });
}

describe('a code that is typed', () => {
  const failure = (status: number) => throwError(() => new HttpErrorResponse({ status }));

  function type(...entries: string[]) {
    const { host } = page;
    entries.forEach(entry => host.otp.onOtpChange(entry));
    page.fixture.detectChanges();
    return host;
  }
  let page: ReturnType<typeof create>;
  function create() {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: NavController, useValue: {} },
        { provide: AuthenticationService, useValue: { signedOut: NEVER } },
        { provide: MessagesService, useValue: { showApiError: vi.fn(), showErrorToast: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    return { fixture, host: fixture.componentInstance };
  }
  beforeEach(() => (page = create()));

  it.each<[string, Observable<ReplyEnvelope>, string, boolean]>([
    ['is taken out when it was refused', of({ isSuccess: false, data: null }), '', false],
    ['is taken out when the sign-in was refused', failure(400), '', false],
    ['stays, or is asked for anew, when its answer was lost', failure(0), '987654', true],
    ['stays, or is asked for anew, when the back end failed', failure(502), '987654', true],
  ])('%s', (_, answer, left, canResend) => {
    page.host.answer = answer;
    const { otp } = type('98765', '987654');
    expect([otp.entry, otp.isDisbaled, otp.canResendOtp]).toEqual([left, false, canResend]);
  });

  it.each<[string, Observable<ReplyEnvelope>, boolean]>([
    ['was sent', of({ isSuccess: true, data: null }), false],
    ['was refused', of({ isSuccess: false, data: null }), true],
    ['never reached the back end', failure(0), true],
  ])('can be asked for again at once unless a new one %s', (_, answer, canAskAgain) => {
    vi.useFakeTimers({ now: Date.now() + 301_000 });
    const { otp } = page.host;
    document.dispatchEvent(new Event('visibilitychange'));
    page.host.answer = answer;
    otp.resendOtp();
    expect([otp.canResendOtp, otp.isDisbaled]).toEqual([canAskAgain, false]);
    vi.useRealTimers();
  });

  it('goes out by itself only when its last digit is typed, not at each correction', () => {
    page.host.answer = failure(0);
    const { sent, otp } = type('12345', '123456', '123056', '123050');
    expect(sent).toEqual(['123456']);
    otp.onVerify();
    type('12305', '123059');
    expect(sent).toEqual(['123456', '123050', '123059']);
  });
});
