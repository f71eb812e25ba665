import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { EMPTY, map } from 'rxjs';
import { GuidanceComponent } from '@app/components/guidance/guidance.component';
import { ContentType } from '@app/enum/content.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Permit } from '@app/models/permit.model';
import { ListPage } from '@app/pages/list-page';
import { orFound } from '@app/services/calls/lost-answers';
import { AppNavigationService } from '@app/services/core/app-navigation.service';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { permitsAddress } from '../permits-address';

/** Who may park at a villa: mobile numbers, which the holder of its permit can call, remove and add. */
@Component({
  selector: 'app-villa-visitors',
  templateUrl: './villa-visitors.page.html',
  styleUrl: './villa-visitors.page.scss',
  imports: [GuidanceComponent, SharedModule],
})
export class VillaVisitorsPage extends ListPage<string, object, string[]> {
  private readonly parkora = inject(ParkoraService);
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly phone = inject(AppNavigationService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override readonly isWholeList = true;
  readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  readonly ownerName = this.authentication.getName();
  readonly ownerNumber = this.authentication.getUserProfile()?.mobileNumber;
  readonly guidanceCode = ContentType.VillaVisitor;
  isRemoving = false;

  override getAll(): Reply<string[]> {
    return this.permit ? this.parkora.getVillaVisitors(this.permit.permitNum) : EMPTY;
  }

  makeCall(number: string): void {
    void this.phone.call(number);
  }

  addVillaVisitors({ permitNum }: Permit): void {
    void this.router.navigate(['manage-villa-visitors', permitNum, 'add'], { relativeTo: this.route });
  }

  removeVisitor({ permitNum: permitNumber }: Permit, mobileNumber: string): void {
    const removal = this.messages.afterYes(
      'villaVisitors.removeVillaVisitorTitle',
      'villaVisitors.removeVillaVisitorMessage',
      () =>
        this.parkora
          .removeVillaVisitor({ permitNumber, mobileNumber })
          .pipe(
            orFound<unknown>(() =>
              this.parkora
                .getVillaVisitors(permitNumber)
                .pipe(map(({ data }) => (data.includes(mobileNumber) ? undefined : data))),
            ),
          ),
    );
    this.send('isRemoving', removal, {
      done: () => {
        this.entities = this.entities?.filter(number => number !== mobileNumber);
        void this.messages.showSuccessToast('villaVisitors.removeVillaVisitorSuccess');
      },
    });
  }
}
