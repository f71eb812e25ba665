/** The types of parking zones. */
export enum ParkingTypesEnum {
  Standard = 'PARKING_ZONE_TYPE_STANDARD',
  Premium = 'PARKING_ZONE_TYPE_PREMIUM',
  Motorcycle = 'PARKING_ZONE_TYPE_MOTORCYCLE',
  VillaVisitor = 'PARKING_ZONE_TYPE_VILLA_VISITOR',
}
