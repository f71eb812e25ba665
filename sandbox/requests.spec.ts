/*
 * Takes requests and complaints through their steps: submitting, the officer's answer, the
 * customer's update, approval and reopening. The customer's part goes through the app's endpoints
 * and the officer's through one of the sandbox's own. The steps build on each other, as what may
 * be done next depends on the request's latest status.
 */
import { expect, it } from 'vitest';
import { search, signedIn } from './client';

it('a request goes to the officer, back to the customer and is answered', async () => {
  const { account, server, get, post } = await signedIn('plain');
  // The setup id ties a file to a document slot of the sub-service. Without it the file is an
  // extra.
  const file = (name: string, attachmentSetupId?: number) => ({
    name,
    type: 'application',
    extension: 'pdf',
    file: 'data:application/pdf;base64,JVBERi0=',
    attachmentSetupId,
  });
  // Plays the officer for the newest request, which stands first. The id is read at each call, so
  // submit before answering.
  const answer = (statusId: number) =>
    server.inject({
      method: 'POST',
      url: '/sandbox/requests/answer',
      payload: { userName: account.userName, id: account.requests[0].id, statusId },
    });
  const newest = async () => (await post('request/search', search())).data.items[0];
  const [slot] = (
    await get('cases-attachment-types?type=TVR_Request_Exemption&subType=TVR_Request_Exemption_Pensioner')
  ).data;

  await post('request/submit', {
    lookupServiceCode: 'TVR_Request_Exemption',
    lookupSubServiceCode: 'TVR_Request_Exemption_Pensioner',
    description: 'I have retired.',
    vehicleId: account.vehicles[0].id,
    attachments: [file('1.pdf', slot.id), file('2.pdf')],
  });
  await answer(7);
  const { id, lookupStatusCode, lastStatusId } = await newest();
  expect([lookupStatusCode, lastStatusId]).toEqual(['TVR_Request_Status_Sent_Back_To_Customer', 7]);

  // One file is kept, one left out, one new.
  const record = (await get(`tvrRequest/get-tvrRequest/${id}/true`)).data;
  // The content comes back without the "data:…;base64," that it was sent with.
  expect(record.attachments[0].file).toBe('JVBERi0=');
  // 12 is the id of the pensioners' sub-service. The kept file goes back just as it was read.
  const update = { ...record, subServiceId: 12, attachments: [record.attachments[1], file('3.pdf')] };
  expect((await post('request/update', update)).isSuccess).toBe(true);
  // The first update ends the status in which updates are allowed, so the same body is refused
  // now.
  expect((await post('request/update', update)).isSuccess).toBe(false);
  expect(account.requests[0].files.map(({ name }) => name)).toEqual(['2.pdf', '3.pdf']);

  await answer(3);
  expect((await newest()).lookupStatusCode).toBe('TVR_Request_Status_Approved');
  // Four notes: submitted, sent back, updated and approved.
  expect((await get(`request/get-tvrRequest-history/${id}`)).data).toHaveLength(4);
  expect((await get(`request/get-status-reason/${id}/TVR_Request_Status_Approved`)).data).toContain(
    '12 months',
  );
});

it('a closed request opens again once, where that is allowed', async () => {
  const { account, get, post } = await signedIn('plain');
  const { id } = account.requests.find(({ canReOpen }) => canReOpen)!;
  const reopen = async () => {
    // Read anew for each try, so the second is not refused for an outdated record.
    const record = (await get(`tvrRequest/get-tvrRequest/${id}/false`)).data;
    return post('tvrRequest/re-open', {
      ...record,
      workFlowId: record.workflowReferenceId,
      reason: 'Please',
    });
  };
  expect((await reopen()).isSuccess).toBe(true);
  expect((await reopen()).isSuccess).toBe(false);
});

it('a complaint needs choices that belong together', async () => {
  const { account, post } = await signedIn('plain');
  const complaint = {
    attachments: [],
    caseCity: 'AUH',
    category: 'Parking',
    classification: 'Parking-Payment',
    type: 'Parking-Machine',
    subType: 'Parking-Machine-Off',
    description: 'It is dark.',
    sector: 'E14',
  };
  // The count shows at the end that the refused complaint left nothing behind.
  const count = account.cases.length;
  expect((await post('Complaint/CreateCase', complaint)).isSuccess).toBe(true);
  // Each choice is right by itself, but this classification doesn't belong to tolling.
  expect((await post('Complaint/CreateCase', { ...complaint, category: 'Tolling' })).isSuccess).toBe(false);
  const listed = (await post('complaint/get-cases/v2', search({ referenceNumber: '' }))).data;
  // The newest comes first, and the list tells the name "Out of order" where the complaint sent a
  // code.
  expect([listed.length, listed[0].status, listed[0].subType]).toEqual([count + 1, 'Open', 'Out of order']);
});
