/** For each vehicle, in dirhams. The checkouts charge what the back end lists; this decides what they are told. */
export const registrationFee = 50;
