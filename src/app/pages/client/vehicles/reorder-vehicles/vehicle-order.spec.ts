import { newOrder, type OrderedVehicle, type Slots, withPick } from './vehicle-order';

const vehicle = (id: number, currentOrder: number): OrderedVehicle =>
  ({ id, currentOrder }) as OrderedVehicle;
const first = vehicle(1, 1);
const second = vehicle(2, 2);
const third = vehicle(3, 3);

describe('the order for the monthly caps', () => {
  it.each<[string, Slots, Parameters<typeof withPick>[1], Slots]>([
    ['a new vehicle', { 1: first, 2: second }, { order: 1, vehicle: third }, { 1: third, 2: second }],
    ["the other place's vehicle", { 1: first, 2: second }, { order: 1, vehicle: second }, { 1: second }],
    [
      'the vehicle that is there',
      { 1: first, 2: second },
      { order: 2, vehicle: second },
      { 1: first, 2: second },
    ],
    ['nothing for an emptied place', { 2: second }, { order: 1 }, { 2: second }],
  ])('takes %s', (_, slots, choice, expected) => expect(withPick(slots, choice)).toEqual(expected));

  it('tells the place that each vehicle has had, also when it is sent again', () => {
    const slots: Slots = { 1: third, 2: first };
    const places = () =>
      newOrder(slots).map(({ id, previousOrder, currentOrder }) => [id, previousOrder, currentOrder]);
    expect([places(), places()]).toEqual(
      Array(2).fill([
        [3, 3, 1],
        [1, 1, 2],
      ]),
    );
  });
});
