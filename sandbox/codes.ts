import type { Mobile } from '@app/models/registration.model';
import { randomBytes, randomInt } from 'node:crypto';
import { Refusal } from './refusal';
import { text } from './texts';

/** Who asks for a code, and why: a new code for the same purpose and subject replaces the earlier one. */
interface Request {
  purpose: string;
  subject: string;
  /** What the sender wants to find again once the code has been checked. */
  about?: unknown;
}

/** A one-time code that was "sent" by e-mail or SMS. The check request names it by its indicator. */
export interface Code extends Request {
  indicator: string;
  sentTo: string;
  code: string;
  endsAt: number;
  /** The choice that led to it, for a resend. */
  mobile?: OfferedMobile;
}

/** One of the mobiles that a person may choose from. */
interface OfferedMobile extends Request {
  indicator: string;
  mobileNumber: string;
}

/** For people who try the app by hand: right in place of any code that was sent. */
const alwaysRight = '123456';
const isRight = ({ code }: Code, typed: string) => typed === code || typed === alwaysRight;

const newIndicator = () => randomBytes(12).toString('base64url');

export class Codes {
  sent: Code[] = [];
  /** Checked, and waiting for the request that names them once more. */
  private checked: Code[] = [];
  private offered: OfferedMobile[] = [];

  constructor(private readonly lifeSeconds: () => number) {}

  /** Answers the indicator. */
  send(code: Request & Partial<Code> & Pick<Code, 'sentTo'>): string {
    this.sent = this.sent.filter(old => old.purpose !== code.purpose || old.subject !== code.subject);
    const sent: Code = {
      indicator: newIndicator(),
      code: String(randomInt(100_000, 1_000_000)),
      endsAt: Date.now() + this.lifeSeconds() * 1000,
      ...code,
    };
    this.sent.push(sent);
    return sent.indicator;
  }

  /** A right code counts once. It is found by its indicator, or by who asked for it. */
  use(which: { purpose: string } & ({ indicator: string } | { subject: string }), typed: string): Code {
    const code = this.sent.find(
      sent =>
        sent.purpose === which.purpose &&
        ('subject' in which ? sent.subject === which.subject : sent.indicator === which.indicator),
    );
    if (!code || code.endsAt < Date.now()) throw expired();
    if (!isRight(code, typed))
      throw new Refusal(text('The code is not correct.', 'الرمز غير صحيح.'), 'OTP_WRONG');
    this.sent = this.sent.filter(other => other !== code);
    this.checked.push(code);
    return code;
  }

  /** The last request of a wizard proves with the same code that all went before. */
  redeem(purpose: string, indicator: string, typed: string): Code {
    const isProof = (code: Code) =>
      code.purpose === purpose && code.indicator === indicator && isRight(code, typed);
    const code = this.checked.find(isProof);
    if (!code) throw expired();
    this.checked = this.checked.filter(other => other !== code);
    return code;
  }

  /** The mobiles leave masked, each with the indicator that names it in the send request. */
  offer(request: Request, mobileNumbers: string[]): Mobile[] {
    return mobileNumbers.map(mobileNumber => {
      const mobile = { ...request, mobileNumber, indicator: newIndicator() };
      this.offered.push(mobile);
      return { mobileNumber: masked(mobileNumber), identityIndicator: mobile.indicator };
    });
  }

  /** To a mobile that was offered, or once more to the one that got the last code. */
  sendToMobile(
    purpose: string,
    indicator: string,
    options: { keepsIndicator?: boolean; subject?: string } = {},
  ): string {
    const mobile =
      this.offered.find(offered => offered.indicator === indicator) ??
      // Also after a right code, whose answer may have got lost.
      [...this.sent, ...this.checked].find(code => code.indicator === indicator)?.mobile;
    if (mobile?.purpose !== purpose) throw expired();
    return this.send({
      purpose,
      subject: options.subject ?? mobile.subject,
      about: mobile.about,
      sentTo: mobile.mobileNumber,
      mobile,
      ...(options.keepsIndicator && { indicator }),
    });
  }
}

export const masked = (mobileNumber: string): string =>
  mobileNumber.replace(/^00971/, '0').replace(/^(..).*(...)$/, '$1*****$2');

const expired = () =>
  new Refusal(
    text('The code has expired. Please ask for a new one.', 'انتهت صلاحية الرمز. يرجى طلب رمز جديد.'),
    'OTP_EXPIRED',
  );
