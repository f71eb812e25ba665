/** The titles of the steps, from the account to the payment. */
export const topUpSteps = [
  'publicServices.accountIdentification',
  'publicServices.vehicleIdentification',
  'publicServices.walletIdentification',
  'publicServices.paymentDetails',
];
