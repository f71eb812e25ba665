/*
 * Binds the shared list and its template to the search for toll fines, and hands ticked ones over
 * under `MultiFinesToPay`.
 */
import { Component } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Reply } from '@app/services/service-base';
import { FineList, fineListParts } from '../fine-list';

/** The fines of the toll service. */
@Component({
  selector: 'app-fines-tab',
  templateUrl: '../fine-list.html',
  styleUrl: '../fine-list.scss',
  imports: fineListParts,
})
export class FinesTabComponent extends FineList {
  /**
   * Empty, so the addresses begin straight at `fine/7` or `multi-fines-payment`.
   */
  protected override readonly root = [];
  protected override readonly selectionKey = Steps.MultiFinesToPay;

  override getAll(): Reply<Paged<Fine>> {
    return this.fineService.searchFines(this.activeFilter);
  }
}
