import { Injectable } from '@angular/core';
import type { Gate, GateFilter, GateWithTransaction } from '@app/models/gate.model';
import { ServiceBase, type Reply } from './service-base';

/** The toll gates. */
@Injectable({ providedIn: 'root' })
export class MapService extends ServiceBase {
  getActiveGates(containersId?: string[]): Reply<Gate[]> {
    return this.get('gates', containersId);
  }

  getGateswithTransactionsCount(
    searchFilters: GateFilter,
    containersId?: string[],
  ): Reply<GateWithTransaction[]> {
    return this.post('gates-with-transactions-count', { searchFilters }, containersId);
  }
}
