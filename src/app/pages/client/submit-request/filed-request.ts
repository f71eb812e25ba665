import { forkJoin, map, of, switchMap } from 'rxjs';
import type { Change } from '@app/models/change.model';
import type { Id } from '@app/models/id.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { ExemptionCaseSubmission } from '@app/models/tvr-request.model';
import type { CaseSubmissionService } from '@app/services/case-submission.service';
import { yesterdayAndToday } from '@app/utilities/dates';

/** A request that is filed once. The list doesn't tell what a request says, its own record does. */
export function filedRequest(
  cases: CaseSubmissionService,
  { lookupSubServiceCode, vehicleId, finesIds, description }: ExemptionCaseSubmission,
): Change<unknown, Id[]> {
  // All of them: the order is the back end's own, and the newest may come last.
  const listed = () =>
    cases
      .searchRequests(SearchCriteria.all({ lookupSubServiceCode, dateFrom: yesterdayAndToday().dateFrom }))
      .pipe(map(({ data }) => data.items.map(({ id }) => id)));
  return {
    things: [`request ${JSON.stringify([lookupSubServiceCode, vehicleId, finesIds, description])}`],
    repeatQuestion: 'submitRequest.mayHaveArrived',
    before: listed,
    find: before =>
      listed().pipe(
        map(ids => ids.filter(id => !before.includes(id))),
        switchMap(ids => (ids.length ? forkJoin(ids.map(id => cases.getTvrRequestDetails(id))) : of([]))),
        map(requests => requests.find(({ data }) => data.description === description)?.data),
      ),
  };
}
