/** How the signed-out top-up identifies an account. */
export enum TopupAccountTypes {
  Email = 'USER_NAME',
  TraficFileNumber = 'TRAFFIC_FILE_NUMBER',
  EmirateId = 'EMIRATE_ID',
}
