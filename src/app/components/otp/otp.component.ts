import {
  afterNextRender,
  Component,
  DestroyRef,
  ElementRef,
  EventEmitter,
  inject,
  Injector,
  Output,
  ViewChild,
} from '@angular/core';
import { IonInputOtp } from '@ionic/angular/ion-input-otp';
import { SharedModule } from '@app/shared.module';
import { Countdown } from '@app/utilities/countdown';
import { westernDigits } from '@app/utilities/western-digits';

const length = 6;
const resendAfterMs = 300_000;

/** Takes the code that the back end has sent to the user. Its host asks for codes and checks them: see `CodeStep`. */
@Component({
  selector: 'app-otp',
  templateUrl: './otp.component.html',
  styleUrl: './otp.component.scss',
  imports: [IonInputOtp, SharedModule],
})
export class OtpComponent {
  /** The six digits: as soon as the last one is typed, later by the button. */
  @Output() readonly verify = new EventEmitter<string>();
  @Output() readonly resend = new EventEmitter<void>();
  @ViewChild(IonInputOtp) private readonly boxes?: IonInputOtp;

  readonly length = length;
  /** The code on screen, once it is complete. */
  otp?: string;
  entry = '';
  isDisbaled = false;
  private readonly countdown = new Countdown(inject(DestroyRef));
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    this.startResendTimer();
  }

  get counter(): number {
    return this.countdown.left;
  }

  get canResendOtp(): boolean {
    return !this.counter;
  }

  onOtpChange(entry?: string | null): void {
    const wasComplete = !!this.otp;
    this.entry = entry ?? '';
    this.otp = this.entry.length === length ? westernDigits(this.entry) : undefined;
    // Whoever corrects a complete code may have more than one digit to change.
    if (!wasComplete) {
      this.onVerify();
    }
  }

  onVerify(): void {
    if (this.otp && !this.isDisbaled) {
      this.isDisbaled = true;
      this.verify.emit(this.otp);
    }
  }

  /** The host counts the wait anew as soon as a code has been sent. */
  resendOtp(): void {
    if (this.canResendOtp && !this.isDisbaled) {
      this.isDisbaled = true;
      this.resend.emit();
    }
  }

  focus(): void {
    // Boxes that were disabled take the focus only when they are drawn anew.
    const focusFirst = () => requestAnimationFrame(() => void this.boxes?.setFocus(0));
    afterNextRender(focusFirst, { injector: this.injector });
  }

  clear(): void {
    this.otp = undefined;
    this.entry = '';
    // The boxes take back what they have drawn, not what was typed since then.
    this.host.querySelectorAll('input').forEach(box => (box.value = ''));
    this.focus();
  }

  startResendTimer(): void {
    this.countdown.start(new Date(Date.now() + resendAfterMs));
  }

  allowResend(): void {
    this.countdown.start(new Date());
  }

  reset(): void {
    this.startResendTimer();
    this.clear();
  }

  enableControls(): void {
    this.isDisbaled = false;
  }
}
