/*
 * Checks what moving a permit to another home reports when the request fails with status 500 and
 * only the permit itself can tell whether the change was made.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { lastValueFrom, of, throwError } from 'rxjs';
import type { Permit, ResidentialPropertyVM } from '@app/models/permit.model';
import { ApiHelperService } from '@app/services/core/api-helper.service';
import { succeeded } from '@app/utilities/replies';
import { addressAmendment } from './address-amendment';

// The columns are the bill number before the move, the one read afterwards and the outcome. B2 on
// both sides proves nothing, since the permit had that home already, so the failure must stand.
it.each([
  ['a new home that it shows by now', 'B1', 'B2', 'PK1'],
  ['a new home that it still lacks', 'B1', 'B1', 'unknown'],
  ['the home that it had before', 'B2', 'B2', 'unknown'],
])('a permit whose answer got lost is given %s', async (_, billBefore, billNow, told) => {
  // The other number is null in both permit and home, so the bill number alone decides.
  const permit = (utilityBillNo: string) => ({ permitNum: 'PK1', lezanaNum: null, utilityBillNo }) as Permit;
  const lost = () => throwError(() => new HttpErrorResponse({ status: 500 }));
  const get = () => of(succeeded(permit(billNow)));
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiHelperService, useValue: { getInterceptorHeaders: () => ({}), get, post: lost } },
    ],
  });
  const moveHome = TestBed.runInInjectionContext(addressAmendment);
  const home = { lezanaContractNumber: null, utilityBillNum: 'B2' } as ResidentialPropertyVM;
  const made = lastValueFrom(moveHome(permit(billBefore), 'VILLA', home, [])).then(
    ({ data }) => data.permitNumber,
    () => 'unknown',
  );
  expect(await made).toBe(told);
});
