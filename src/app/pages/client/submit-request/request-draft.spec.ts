import type { RequestService, RequestSubService } from '@app/models/tvr-request.model';
import { RequestDraft } from './request-draft';

const subService = (code: string, name: string): RequestSubService => ({ id: 1, code, name });
const determination = subService('TVR_Request_Exemption_People_Of_Determination', 'Determination');
const fineGrievance = subService('TVR_Request_Grievance_Fine', 'Fine Grievance');
const transaction = subService('TVR_Request_Grievance_Transaction', 'Transaction Grievance');
// Known by its English name alone, whatever the language.
const inquiry = {
  ...subService('TVR_1', 'مشكلة تقنية'),
  names: [{ languageCode: 'en', languageValue: 'Technical Problem / Inquiry' }],
};

describe('RequestDraft', () => {
  /** Everything that a customer may have filled in before the last choice. */
  const filled = (chosen: RequestSubService, grievanceOn: 'Vehicles' | 'Fines' = 'Vehicles') =>
    Object.assign(new RequestDraft(), {
      service: { id: 1, code: 'S', name: 'S', lookupSubItems: [] } satisfies RequestService,
      subService: chosen,
      subServiceId: chosen.id,
      grievanceOn,
      vehicleId: 7,
      fines: [{ id: 3 }, { id: 4 }],
      emiratesId: '784199012345671',
      description: ' Please look at this. ',
    });

  it.each([
    [
      'determination',
      determination,
      'Vehicles',
      'emiratesId vehicle',
      { vehicleId: 7, peopleOfDeterminationIdentityNumber: '784199012345671' },
    ],
    ['a fine grievance on a vehicle', fineGrievance, 'Vehicles', 'grievanceOn vehicle', { vehicleId: 7 }],
    ['a fine grievance on fines', fineGrievance, 'Fines', 'grievanceOn fines', { finesIds: [3, 4] }],
    ['another grievance after one on fines', transaction, 'Fines', 'vehicle', { vehicleId: 7 }],
    ['an inquiry', inquiry, 'Vehicles', 'vehicle', { vehicleId: 7 }],
  ] as const)('%s shows its fields and sends them alone', (_, chosen, grievanceOn, fields, sent) => {
    const draft = filled(chosen, grievanceOn);
    const { isVehicleRequired, ...shown } = draft.asks;
    expect(Object.entries(shown).flatMap(([name, isShown]) => (isShown ? name : []))).toEqual(
      fields.split(' '),
    );
    expect(draft.toSubmission([])).toEqual({
      lookupServiceCode: 'S',
      lookupSubServiceCode: chosen.code,
      description: 'Please look at this.',
      attachments: [],
      ...sent,
    });
  });

  it.each([
    ['a vehicle', transaction, { vehicleId: undefined }, false],
    ['a vehicle of an inquiry', inquiry, { vehicleId: undefined }, true],
    [
      'a vehicle of a grievance on fines',
      fineGrievance,
      { vehicleId: undefined, grievanceOn: 'Fines' },
      true,
    ],
    ['a digit of the Emirates ID', determination, { emiratesId: '78419901234567' }, false],
    ['the sub-service, since the service has changed', transaction, { subServiceId: undefined }, false],
    ['a description', transaction, { description: '' }, false],
  ] as const)('without %s', (_, chosen, missing, isComplete) => {
    expect(filled(chosen).isComplete).toBe(true);
    expect(Object.assign(filled(chosen), missing).isComplete).toBe(isComplete);
  });
});
