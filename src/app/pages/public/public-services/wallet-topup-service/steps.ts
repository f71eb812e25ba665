/** From the account to the payment. */
export const topUpSteps = [
  { title: 'publicServices.accountIdentification', icon: 'icon-uniE943' },
  { title: 'publicServices.vehicleIdentification', icon: 'icon-car-red' },
  { title: 'publicServices.walletIdentification', icon: 'icon-wallet1' },
  { title: 'publicServices.paymentDetails', icon: 'icon-payments' },
];
