import { Injectable } from '@angular/core';
import type { Gate, GateFilter, GateWithTransaction } from '@app/models/gate.model';
import { shows } from '@app/services/calls/news';
import { asList, ServiceBase, type Reply } from './service-base';

/** The toll gates. */
@Injectable({ providedIn: 'root' })
export class MapService extends ServiceBase {
  getActiveGates(containersId?: string[]): Reply<Gate[]> {
    return shows(['content'], asList(this.get('gates', containersId)));
  }

  getGateswithTransactionsCount(
    searchFilters: GateFilter,
    containersId?: string[],
  ): Reply<GateWithTransaction[]> {
    return shows(
      ['content'],
      asList(this.post('gates-with-transactions-count', { searchFilters }, containersId)),
    );
  }
}
