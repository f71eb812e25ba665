import { Component, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map, type Observable } from 'rxjs';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { isSameMobileNumber, mobileNumber } from '@app/utilities/mobile-number';

/** Lets one more visitor park at a villa. */
@Component({
  selector: 'app-manage-villa-visitors',
  templateUrl: './manage-villa-visitors.page.html',
  imports: [SharedModule, StepFrameComponent],
})
export class ManageVillaVisitorsPage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  private readonly permitNumber = inject(ActivatedRoute).snapshot.paramMap.get('permitNumber') ?? '';
  readonly mobileNumber = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(mobileNumber)],
  });
  isAdding = false;

  addNewVisitor(): void {
    if (this.mobileNumber.invalid) {
      return;
    }
    const visitor = { permitNumber: this.permitNumber, mobileNumber: this.mobileNumber.value };
    const findAdded = (): Observable<unknown> =>
      this.parkora
        .getVillaVisitors(this.permitNumber)
        .pipe(map(({ data }) => data.find(listed => isSameMobileNumber(listed, visitor.mobileNumber))));
    this.send('isAdding', this.parkora.addVillaVisitor(visitor).pipe(orFound(findAdded)), {
      done: () => {
        void this.messages.showSuccessToast('villaVisitors.addVillaVisitorSuccess');
      },
      steer: () => void goBack(this.navigation),
    });
  }
}
