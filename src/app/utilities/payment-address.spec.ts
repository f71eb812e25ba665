import { isResultAddress, readPaymentResult } from './payment-address';

const closeUrl = 'https://toll.example/TvrWeb/payment-result';

describe('the address that ends a payment', () => {
  it.each([
    ['the result address', closeUrl, true],
    ['the same with a query', `${closeUrl}?a=1`, true],
    ['an extra slash', `${closeUrl}/`, false],
    ['an extra slash and a code', `${closeUrl}/?PaymentCode=1`, true],
    ["the gateway's own page with a code", 'https://pay.example/done#paymentcode=2', true],
    ["the gateway's own page", 'https://pay.example/card?return=elsewhere', false],
    ['no address', undefined, false],
  ])('%s', (_, address, ends) => expect(isResultAddress(address, closeUrl)).toBe(ends));

  it.each([
    ['?PAYMENTCODE=1&paymentReferenceNumber=R1', { paymentCode: '1', paymentReferenceNumber: 'R1' }],
    ['?paymentCode=1#top', { paymentCode: '1' }],
    ['#/result?paymentCode=2&permitNum=', { paymentCode: '2', permitNum: '' }],
    ['?paymentCode=1&txnRef=a+b==', { paymentCode: '1', txnRef: 'a+b==' }],
    ['?txnRef=x%3Dy%26z&paymentCode=1', { txnRef: 'x=y&z', paymentCode: '1' }],
    ['?txnRef=100%&paymentCode=%31', { txnRef: '100%', paymentCode: '1' }],
    ['?txnRef=1&amp;b=2', { txnRef: '1&amp;b=2' }],
    ['', {}],
  ])('reads %s', (rest, result) => expect(readPaymentResult(closeUrl + rest)).toEqual(result));
});
