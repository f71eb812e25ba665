import { Component, inject, Input } from '@angular/core';
import { FineCardItemComponent } from '@app/components/fines-popup/fine-card-item/fine-card-item.component';
import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { FineService } from '@app/services/fine.service';
import { SharedModule } from '@app/shared.module';

/** The fines that a grievance is about. */
@Component({
  selector: 'app-request-fines',
  templateUrl: './request-fines.component.html',
  imports: [FineCardItemComponent, SharedModule],
})
export class RequestFinesComponent extends BaseComponent {
  private readonly fineService = inject(FineService);

  /** At least one: a search for none finds them all. */
  @Input({ required: true }) finesIds!: Id[];
  requestFines?: Fine[];
  state: ListState = 'none';

  override ngOnInit(): void {
    this.load(
      'fines',
      () => {
        this.state = 'loading';
        return this.fineService.searchFines(SearchCriteria.all({ ids: this.finesIds }));
      },
      ({ items }) => (this.requestFines = items),
      { isFailureShown: () => true, ended: how => (this.state = stateAfter(how)) },
    );
    super.ngOnInit();
  }
}
