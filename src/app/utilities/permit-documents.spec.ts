import { occasionOfNewPermit, permitDocumentSlots } from './permit-documents';

describe('permit documents', () => {
  it.each([
    ['a listed property, own vehicle', false, '1', false, ''],
    ["a listed property, another owner's vehicle", false, '2', true, '3* 5'],
    ['a typed property of its owner', true, '1', false, '2* 3* 5'],
    ['a typed property of a tenant', true, '2', true, '1* 2* 3* 4 5'],
  ])('asks for %s', (_, isOtherProperty, contractType, isOtherVehicle, expected) => {
    const occasion = occasionOfNewPermit(isOtherProperty, contractType, isOtherVehicle);
    const slots = permitDocumentSlots(occasion, key => key);
    expect(slots.map(({ id, isRequired }) => id + (isRequired ? '*' : '')).join(' ')).toBe(expected);
  });
});
