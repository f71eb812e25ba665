/** The pickers of the complaint form. */
export enum ZelqCRMListOfValuesType {
  City = 'City',
  Category = 'Category',
  Classification = 'Classification',
  Type = 'Type',
  SubType = 'SubType',
  Sector = 'Sector',
}
