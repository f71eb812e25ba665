import { Component, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { LanguageEnum } from '@app/enum/language.enum';
import { Steps } from '@app/enum/steps.enum';
import type { NewWallet, Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { sameId } from '@app/utilities/replies';

/** Adds a wallet, or gives one another name. */
@Component({
  selector: 'app-manage-wallet',
  templateUrl: './manage-wallet.page.html',
  imports: [SharedModule],
})
export class ManageWalletPage extends BaseComponent {
  private readonly walletService = inject(WalletService);
  private readonly stepper = inject(StepperService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  readonly walletCode = inject(ActivatedRoute).snapshot.paramMap.get('code');
  readonly wallet = this.walletCode ? this.walletToRename() : undefined;
  readonly name = new FormControl(this.wallet ? this.nameOf(this.wallet) : '', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(3), Validators.maxLength(150)],
  });
  /** A new wallet's name stands there from the first try to save it. */
  shownName = this.wallet?.name;
  isSaving = false;
  private codesBefore?: string[];

  override ngOnInit(): void {
    if (!this.wallet) {
      this.load(
        'wallets',
        this.walletService.getAll(),
        wallets => (this.codesBefore = wallets.map(({ code }) => code)),
        { refused: () => undefined },
      );
    }
    super.ngOnInit();
  }

  save(): void {
    if (this.name.invalid) {
      return;
    }
    const name = this.name.value;
    this.shownName = this.wallet?.name ?? name;
    const [call, message] = this.wallet
      ? [this.walletService.edit(this.renamed(this.wallet, name)), 'wallets.walletNameChangeSuccess']
      : [this.walletService.create({ englishName: name, arabicName: name }), 'wallets.addWalletSuccess'];
    this.send('isSaving', call, {
      done: () => this.tellSaved(message),
      steer: () => void goBack(this.navigation),
      recheck: () =>
        this.walletService.getAll().pipe(
          map(({ data }) => {
            const isSaved = data.some(wallet => this.isSavedAs(wallet, name));
            if (isSaved) {
              this.tellSaved(message);
              this.whenShown(() => void goBack(this.navigation));
            }
            return isSaved;
          }),
        ),
    });
  }

  private tellSaved(message: string): void {
    this.stepper.set(Steps.DashboardState, { requiresRefresh: true });
    void this.messages.showSuccessToast(message);
  }

  /** After a lost answer. A new wallet is one that wasn't there before. */
  private isSavedAs(saved: Wallet, name: string): boolean {
    const isMeant = this.wallet
      ? sameId(saved.code, this.wallet.code)
      : !!this.codesBefore && !this.codesBefore.includes(saved.code);
    return isMeant && this.nameOf(saved) === name;
  }

  private nameOf({ arabicName, englishName }: NewWallet): string {
    return nameByLanguage(this.currentLanguage, arabicName, englishName);
  }

  /** Only the name of the current language changes. */
  private renamed(wallet: Wallet, name: string): Wallet {
    const isArabic = this.currentLanguage === LanguageEnum.Arabic;
    return { ...wallet, [isArabic ? 'arabicName' : 'englishName']: name };
  }

  private walletToRename(): Wallet | undefined {
    return this.needs<Wallet>(Steps.EditWallet, 'client/wallets', ({ code }) =>
      sameId(code, this.walletCode),
    );
  }
}
