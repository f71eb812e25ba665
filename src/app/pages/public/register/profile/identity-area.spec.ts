import { RegistrationTypes } from '@app/enum/registration-types.enum';
import { identityArea } from './identity-area';

const { TrafficNumber, EmiratesId, UnifiedNumber } = RegistrationTypes;

it.each([
  // Registered by, Emirates ID on record, exempted, ticked: the box, what stands there, what is sent.
  [TrafficNumber, true, false, true, 'no box', 'emirateId field', 'emirateId'],
  [TrafficNumber, false, false, true, 'box', 'unifiedNumber field', 'unifiedNumber'],
  [TrafficNumber, false, false, false, 'box', 'emirateId field', 'emirateId'],
  [EmiratesId, true, false, true, 'no box', 'emirateId text', 'emirateId'],
  [EmiratesId, false, false, true, 'no box', 'unifiedNumber field', 'unifiedNumber'],
  [UnifiedNumber, true, false, true, 'no box', 'emirateId field', 'emirateId'],
  [UnifiedNumber, false, false, true, 'no box', 'unifiedNumber text', 'unifiedNumber'],
  [TrafficNumber, false, true, true, 'no box', 'nothing', 'unifiedNumber'],
  [EmiratesId, true, true, true, 'no box', 'nothing', 'emirateId'],
])(
  'by %s, Emirates ID known: %s, exempted: %s, ticked: %s',
  (type, hasEmiratesId, isExempted, isTicked, box, number, sent) => {
    const area = identityArea({ type, hasEmiratesId, isExempted }, isTicked);
    expect(area.hasTick ? 'box' : 'no box').toBe(box);
    expect(area.shown ? `${area.shown} ${area.isField ? 'field' : 'text'}` : 'nothing').toBe(number);
    expect([area.sent, area.isDontHaveEmiratesId]).toEqual([sent, sent === 'unifiedNumber']);
  },
);
