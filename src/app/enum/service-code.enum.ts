/** The paid services, as the satisfaction survey names them. */
export enum ServiceCode {
  walletTopup = 'SERVICE_CODE_WALLET_TOPUP',
  vehiclesSync = 'SERVICE_CODE_VEHICLES_SYNC',
  vehicleRegistration = 'SERVICE_CODE_VEHICLE_REGISTRATION',
  finePayment = 'SERVICE_CODE_FINE_PAYMENT',
  parkraFinePayment = 'SERVICE_CODE_PAY_PARKORA_FINES',
  parkoraSeasonalPayment = 'SERVICE_CODE_ISSUE_SEASONAL_PERMITS',
  parkoraResidentailPayment = 'SERVICE_CODE_ISSUE_RESIDENTAIL_PERMITS',
  parkoraRenewPayment = 'SERVICE_CODE_RENEW_PERMITS',
  payTicketPayment = 'SERVICE_CODE_PARKING_TICKET',
}
