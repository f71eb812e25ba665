/** How a card payment ended; the values also stand in the result pages' addresses. */
export enum PaymentStatus {
  Success = '1',
  Failed = '2',
  /** Unknown rather than cancelled: the user may have paid and closed the browser before the return. */
  Cancel = '3',
}
