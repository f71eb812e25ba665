import { Component, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map, type Observable } from 'rxjs';
import { LanguageEnum } from '@app/enum/language.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Change } from '@app/models/change.model';
import type { NewWallet, Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { MessagesService } from '@app/services/core/messages.service';
import { OnceService } from '@app/services/core/once.service';
import type { Reply } from '@app/services/service-base';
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
  private readonly once = inject(OnceService);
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

  save(): void {
    if (this.name.invalid) {
      return;
    }
    const name = this.name.value;
    this.shownName = this.wallet?.name ?? name;
    const message = this.wallet ? 'wallets.walletNameChangeSuccess' : 'wallets.addWalletSuccess';
    const call = this.wallet ? this.walletService.change(this.wallet, this.renamed(name)) : this.create(name);
    this.send('isSaving', call, {
      done: () => {
        void this.messages.showSuccessToast(message);
      },
      steer: () => void goBack(this.navigation),
    });
  }

  private create(name: string): Reply<unknown> {
    const change: Change<unknown, string[]> = {
      things: [`wallet named ${name}`],
      repeatQuestion: 'wallets.mayHaveBeenAdded',
      before: () => this.walletService.getAll().pipe(map(({ data }) => data.map(({ code }) => code))),
      find: before => this.findNamed(name, ({ code }) => !before.includes(code)),
    };
    return this.once.make(change, () => this.walletService.create({ englishName: name, arabicName: name }));
  }

  private findNamed(name: string, isMeant: (wallet: Wallet) => boolean): Observable<Wallet | undefined> {
    return this.walletService
      .getAll()
      .pipe(map(({ data }) => data.find(wallet => isMeant(wallet) && this.nameOf(wallet) === name)));
  }

  private nameOf({ arabicName, englishName }: NewWallet): string {
    return nameByLanguage(this.currentLanguage, arabicName, englishName);
  }

  /** Only the name of the current language changes. */
  private renamed(name: string): Partial<Wallet> {
    return this.currentLanguage === LanguageEnum.Arabic ? { arabicName: name } : { englishName: name };
  }

  private walletToRename(): Wallet | undefined {
    return this.needs<Wallet>(Steps.EditWallet, 'client/wallets', ({ code }) =>
      sameId(code, this.walletCode),
    );
  }
}
