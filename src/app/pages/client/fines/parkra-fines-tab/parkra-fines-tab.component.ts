import { Component } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Reply } from '@app/services/service-base';
import { FineList, fineListParts } from '../fine-list';

/** The fines of the parking service. */
@Component({
  selector: 'app-parkra-fines-tab',
  templateUrl: '../fine-list.html',
  styleUrl: '../fine-list.scss',
  imports: fineListParts,
})
export class ParkraFinesTabComponent extends FineList {
  protected override readonly root = ['parkra'];
  protected override readonly selectionKey = Steps.ParkraMutliFinesToPay;

  override getAll(): Reply<Paged<Fine>> {
    return this.fineService.searchParkraFines(this.activeFilter);
  }
}
