import '@angular/compiler';
import { HttpClient } from '@angular/common/http';
import { Injector, type Type } from '@angular/core';
import { firstValueFrom, from, NEVER, type Observable } from 'rxjs';
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { ContentType } from '@app/enum/content.enum';
import { EditPermitApprovalType, ParkoraAttachmmentTypeCodes, PermitType } from '@app/enum/permit.enum';
import { TopupAccountTypes } from '@app/enum/topup-account-types.enum';
import { AddWalletCardDto } from '@app/models/wallet-card.model';
import { PermitRequest, type ParkoraAttachment } from '@app/models/permit.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { filedRequest } from '@app/pages/client/submit-request/filed-request';
import { ApiHelperService } from '@app/services/core/api-helper.service';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { ChangeMemory } from '@app/services/core/change-memory';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { ContentService } from '@app/services/content.service';
import { FineService } from '@app/services/fine.service';
import { LookupService } from '@app/services/lookup.service';
import { MapService } from '@app/services/map.service';
import { ParkoraService } from '@app/services/parkora.service';
import { PaymentService } from '@app/services/payment.service';
import { PublicService } from '@app/services/public.service';
import { RoadServicePatrolService } from '@app/services/road-service-patrol.service';
import { TransactionService } from '@app/services/transaction.service';
import { UserService } from '@app/services/user.service';
import { VehicleObstructioReportService } from '@app/services/vehicle-obstruction-report.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletCardService } from '@app/services/wallet-card.service';
import { WalletService } from '@app/services/wallet.service';
import { yesterdayAndToday } from '@app/utilities/dates';
import { password } from './accounts';
import { signedIn } from './client';

vi.mock('@app/services/core/api-helper.service', () => ({ ApiHelperService: class {} }));
vi.mock('@app/services/core/authentication.service', () => ({ AuthenticationService: class {} }));

const clients = [
  CaseSubmissionService,
  ContentService,
  FineService,
  LookupService,
  MapService,
  ParkoraService,
  PaymentService,
  PublicService,
  RoadServicePatrolService,
  TransactionService,
  UserService,
  VehicleObstructioReportService,
  VehicleService,
  WalletCardService,
  WalletService,
];

const called = new Set<string>();
let customer: Awaited<ReturnType<typeof signedIn>>;
let injector: Injector;

/** The gateway of the app, less its spinners and its log. */
const gateway = {
  get: (address: string) => send('GET', address),
  post: (address: string, body?: unknown) => send('POST', address, body),
  getInterceptorHeaders: () => undefined,
};

const send = (method: 'GET' | 'POST', url: string, body?: unknown): Observable<unknown> => {
  const { accessToken } = customer.world.signIn(customer.account);
  const headers = { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' };
  const payload = body == null ? undefined : JSON.stringify(body);
  return from(customer.server.inject({ method, url, headers, payload }).then(reply => reply.json()));
};

beforeEach(async () => {
  customer = await signedIn('plain');
  injector = Injector.create({
    providers: [
      ...clients.map(useClass => ({ provide: useClass, deps: [], useClass: useClass as Type<unknown> })),
      { provide: ApiHelperService, useValue: gateway },
      { provide: AuthenticationService, useValue: { signedOut: NEVER } },
      { provide: HttpClient, useValue: {} },
      {
        provide: ChangeMemory,
        useValue: {
          isMade: () => false,
          searchUnpaid: (_things: string, page: unknown, search: (page: unknown) => unknown) => search(page),
        },
      },
    ],
  });
});

/** A client whose operations answer their data, once the back end has understood and accepted them. */
function use<Client extends object>(type: Type<Client>) {
  type Data<Operation> = Operation extends (...sent: infer Sent) => Observable<infer Reply>
    ? (...sent: Sent) => Promise<Reply extends { data: infer Data } ? NonNullable<Data> : Reply>
    : never;
  return new Proxy(injector.get(type), {
    get:
      (client, name: keyof Client & string) =>
      async (...sent: unknown[]) => {
        called.add(`${type.name}.${name}`);
        const operation = client[name] as (...sent: unknown[]) => Observable<{ isSuccess?: boolean }>;
        const reply = await firstValueFrom(operation.apply(client, sent));
        if ('errors' in reply) expect(reply.errors, name).toEqual([]);
        expect(customer.world.problems).toEqual([]);
        return 'data' in reply ? reply.data : reply;
      },
  }) as unknown as { [Name in keyof Client]: Data<Client[Name]> };
}

const all = <Filter>(filter: Filter = {} as Filter) => SearchCriteria.all(filter);
const lastCode = () => customer.world.codes.sent.at(-1)!.code;
const redirectSubURL = 'http://localhost/TvrWeb/payment-result';
const picture = 'data:image/png;base64,iVBORw0KGgo=';
const window = { dateFrom: '2020-01-01T00:00:00.000Z', dateTo: '2099-01-01T00:00:00.000Z' };

it('vehicles', async () => {
  const vehicles = use(VehicleService);
  const { items } = await vehicles.searchVehicles(all({ searchIsRegistered: true }));
  const [first, second] = items;
  const others = (await vehicles.getOwnedNotOwnedVehicles(all())).items;
  const other = others.find(vehicle => vehicle.isOtherVehicle && !vehicle.isExternalVehicle)!;
  const external = others.find(vehicle => vehicle.isExternalVehicle)!;
  const [{ token: walletToken }] = customer.account.wallets;

  await vehicles.getById(first.id);
  await vehicles.getStatistics(all({ vehicleId: first.id, fyndoWalletToken: first.fyndoWalletToken }));
  await vehicles.getTrafficLicenseInformation(first.id);
  await vehicles.getRegistrationFees();
  await vehicles.getTotalPaidTransactionsAmount();
  await vehicles.getTotalUnpaidTransactionsAmount();
  await vehicles.getVehicleMake();
  await vehicles.getOtherVehicleMake();
  await vehicles.getAllPlates({ searchFilters: { plateNumber: '', platePrefix: '' } });
  await vehicles.getAllPlatesWithNotOwned({ searchFilters: { isExactSearchEnabled: false } });
  await vehicles.getPlatesForReorder(all({ plateNumber: '4', platePrefix: '4' }));
  await vehicles.reorder([
    { ...second, previousOrder: second.currentOrder, currentOrder: 1 },
    { ...first, previousOrder: first.currentOrder, currentOrder: 2 },
  ]);
  await vehicles.changeWallet({ vehicleIds: [other.id], walletToken });
  await vehicles.notOwnedWalletChange({ vehicleIds: [external.id], walletToken });
  await vehicles.removeOtherVehicle(other.id);
  await vehicles.removeExternalVehicle({
    isRemoveDelegatedOwners: false,
    isRemovePublicDelegatedOwners: true,
    vehicleIds: [external.id],
  });
  const plate = {
    lookupPlateSourceCode: 'UTS_VEHICLE_PLATE_SOURCE_DUBAI',
    lookupPlateKindCode: 'UTS_VEHICLE_PLATE_KIND_PRIVATE',
    lookupPlateColorCode: 'UTS_VEHICLE_PLATE_COLOR_D',
    platePrefix: 'D',
    plateNumber: '21480',
  };
  const { mobiles } = await vehicles.addOtherVehicle(plate);
  const { identityIndicator } = mobiles[0];
  await vehicles.sendOTPOtherVehicle(identityIndicator);
  await vehicles.verifyOTPOtherVehicles({ identityIndicator, otpValue: lastCode() });
  await vehicles.addExternalVehicle({ ...plate, plateNumber: '777' });

  const file = { trafficFileSource: 'DUBAI', trafficCode: '55667788' };
  const verification = await vehicles.sendOTPTrafficNumber(file);
  await vehicles.verificationOTPTrafficNumber({
    otpValue: lastCode(),
    trafficNumber: file.trafficCode,
    trafficFileSource: file.trafficFileSource,
    utsTrafficFileNumber: verification.trafficCode,
    identityIndicator: verification.mobiles[0].identityIndicator,
  });
});

it('wallets, payments and parking cards', async () => {
  const [wallets, payments, cards] = [use(WalletService), use(PaymentService), use(WalletCardService)];
  const [main, family] = await wallets.getAll();
  await wallets.create({ englishName: 'Holidays', arabicName: 'العطلات' });
  await wallets.edit({ ...family, englishName: 'Family' });
  await wallets.change(family, { englishName: 'Parents' });
  await wallets.getLastCharge(all({ bankAccountToken: main.token }));
  const unregistered = customer.account.vehicles.filter(vehicle => !vehicle.isRegistered).map(({ id }) => id);
  await wallets.assignToVehicle({ vehicleIds: unregistered, walletToken: main.token });

  await payments.searchFinancialTransactions(all(window));
  await payments.payByWallet({ fineIds: null, VehicleIds: [unregistered[0]], walletToken: main.token });
  await payments.payByCredit({ fineIds: null, VehicleIds: [unregistered[1]] });
  await payments.topUp({ walletToken: main.token, amount: 100 });

  const expiry = { month: 1, year: 2030, expiryDate: '2029-12-31T20:00:00.000Z' };
  const names = { englishCardName: 'Office', arabicCardName: 'Office' };
  const number = { cardNumberMask: '4000-1000-2000-3000', cardNumber: '4000100020003000', cvc: '123' };
  await cards.create({ ...number, ...expiry, ...names, token: main.token } satisfies AddWalletCardDto);
  const [card] = (await cards.searchWalletCards(all({ activation: null }))).items;
  await cards.changeActivation({ ...card, isActive: !card.isActive });
  await cards.changeCardName({ cardId: card.id, ...names });
  const otherWallet = customer.account.wallets.find(({ token }) => token !== card.walletToken)!;
  await cards.changeCardWallet({ cardId: card.id, walletToken: otherWallet.token });
});

it('fines, passages, gates and reports', async () => {
  const fines = use(FineService);
  const { items } = await fines.searchFines(all({ searchIsPaid: false }));
  await fines.getById(items[0].id!);
  await fines.getTotalFine(false);
  const parkingFines = (await fines.searchParkraFines(all({ isPaid: false }))).items;
  const { pvtNum } = parkingFines[1];
  expect(await fines.getByNumber(pvtNum!, true)).toMatchObject({ pvtNum });
  const payable = parkingFines.filter(({ isPayable }) => isPayable).map(({ pvtNum }) => pvtNum!);
  await use(ParkoraService).checkoutParkraFines({ pvtNumbers: payable, redirectSubURL });
  await use(ParkoraService).getStats(new SearchCriteria());

  const transactions = use(TransactionService);
  await transactions.search(all({ vehicleId: null, ...window }));
  await transactions.searchUnpaid(all(window));
  const owing = await transactions.walletsUnpaidDetails();
  expect(owing.map(({ name }) => name)).toEqual(['Main wallet', 'Family and household vehicles', 'Work']);
  await transactions.getMonthly();

  await use(MapService).getActiveGates();
  await use(MapService).getGateswithTransactionsCount({ from: window.dateFrom, to: window.dateTo });
  await use(RoadServicePatrolService).submitRoadServicePatrol({
    issueDescription: 'A flat tyre',
    latitude: '24.45',
    longitude: '54.37',
    name: 'Salem',
    mobileNumber: '0501234567',
    location: 'Coast Road',
    reportType: 'ROAD_SERVICE_REPORT_TYPE_BREAKDOWN',
  });
  await use(VehicleObstructioReportService).submitVehicleObstructionReport({
    obstructionType: 'VEHICLE_OBSTRUCTION_TYPE_BLOCKED',
    plateColor: 'UTS_VEHICLE_PLATE_COLOR_A',
    plateNumber: '12345',
    plateSource: 'UTS_VEHICLE_PLATE_SOURCE_DUBAI',
    plateType: 'UTS_VEHICLE_PLATE_KIND_PRIVATE',
  });
});

it('tickets and permits', async () => {
  const parking = use(ParkoraService);
  const { account, server } = customer;
  const [vehicle] = account.vehicles;
  const pay = ({ postURL }: { postURL?: string | null }) =>
    server.inject({ method: 'POST', url: `${new URL(postURL!).pathname}/pay` });

  await parking.purchaseVirtualPermit({
    parkingPeriod: 2,
    parkingZoneType: 'PARKING_ZONE_TYPE_STANDARD',
    sectorCode: '',
    vehicleId: vehicle.id,
  });
  await parking.getLastParkoraTransaction(vehicle.id);
  await parking.getVirtualPermitTransactions(yesterdayAndToday());
  const cardNumbers = account.cards.map(({ cardNumber }) => cardNumber);
  await parking.getVirtualPermitPdmTransactions({ cardNumbers, ...window });
  await parking.getVillaSectors();

  const { items } = await parking.searchPermits(all());
  await parking.getPermitByNumber(items[0].permitNum);
  await parking.downloadPDF(items[0].permitNum);
  const homes = await parking.getResidentialProperties({
    residentialContractType: '2',
    residentialPropertyType: '1',
  });
  const { sector: sectorCode, utilityBillNum, lezanaContractNumber } = homes[0];
  const kind = { permitType: '1', sectorCode, utilityBillNum };
  const charges = await parking.validatePermit({ ...kind, vehicleId: vehicle.id });
  expect(charges.permitCharges[0].duration).toBe(1);

  const file = (comments: string): ParkoraAttachment => ({
    name: '1.png',
    type: 'image',
    extension: 'png',
    file: picture,
    comments,
  });
  const request = new PermitRequest();
  Object.assign(request.contact.cutAddress, {
    lezanaNumber: lezanaContractNumber,
    utilityBillNumber: utilityBillNum,
    sector: sectorCode,
  });
  request.contact.cutAddress.cpmsPermits = {
    issuedDate: '06/01/2030',
    permitStartDate: '06/01/2030',
    permitExpiryDate: '06/30/2030',
    permitType: PermitType.Apartment,
    ruleId: 0,
    permitCharges: String(charges.permitCharges[0].charges),
    permitDuration: '1',
  };
  request.extraData = { permitHolderType: 'Tenant', vehicleId: vehicle.id };
  const issued = await parking.createPermit(request);
  const issuing = await parking.payByCredit({ ...issued, redirectSubURL });
  expect((await pay(issuing)).headers.location).toContain(`permitNum=${issued.permitNumber}`);

  const renewable = items.filter(({ eligibleForRenewal }) => eligibleForRenewal);
  const priced = await Promise.all(
    renewable.map(async ({ permitNum }) => {
      const { data } = await customer.post('parkora/permit/validate', { permitNumber: permitNum });
      return { permitNumber: permitNum, total: data && data.permitCharges[0].charges + (data.fines ?? 0) };
    }),
  );
  const free = priced.find(({ total }) => total === 0)!;
  await parking.permitRenew({ permitNumber: free.permitNumber, permitPeriod: 1 });
  const { permitNumber } = priced.find(({ total }) => total > 0)!;
  await parking.permitRenewByCredit({ permitNumber, permitPeriod: 1, redirectSubURL });

  await parking.editPermitVehicle({
    permitNumber,
    vehicleId: vehicle.id,
    approvalType: EditPermitApprovalType.VehicleAmendment,
    attachments: [],
  });
  await parking.editPermitAddress({
    permitNumber,
    approvalType: EditPermitApprovalType.AddressAmendment,
    residentialContractType: '2',
    residentialPropertyType: '1',
    lezanaNumber: lezanaContractNumber,
    utilityBillNumber: utilityBillNum,
    attachments: [file(ParkoraAttachmmentTypeCodes.Contract)],
  });
  const waiting = items.find(({ permitSubStatus }) => permitSubStatus)!;
  const attachments = [file(ParkoraAttachmmentTypeCodes.OtherAttachments)];
  await parking.uploadFiles({ permitNumber: waiting.permitNum, attachments });

  const listed = (await parking.searchPermits(all())).items;
  const villa = listed.find(({ permitType }) => permitType === PermitType.Villa)!.permitNum;
  const [known] = await parking.getVillaVisitors(villa);
  if (known) await parking.removeVillaVisitor({ permitNumber: villa, mobileNumber: known });
  await parking.addVillaVisitor({ permitNumber: villa, mobileNumber: '0561239874' });
  const visitors = await parking.getVillaVisitors(villa);
  await parking.removeVillaVisitor({ permitNumber: villa, mobileNumber: visitors.at(-1)! });
});

it('what a new customer has none of is an empty list', async () => {
  customer = await signedIn('empty');
  const vehicles = use(VehicleService);
  const [parking, transactions] = [use(ParkoraService), use(TransactionService)];
  const nothing = { searchFilters: {} };
  const lists = await Promise.all([
    use(WalletService).getAll(),
    vehicles.getAllPlates(nothing),
    vehicles.getAllPlatesWithNotOwned(nothing),
    vehicles.getPlatesForReorder(all()),
    vehicles.getOtherVehicleMake(),
    transactions.walletsUnpaidDetails(),
    transactions.getMonthly().then(({ months }) => months),
    parking.getVirtualPermitTransactions(yesterdayAndToday()),
    parking.getVirtualPermitPdmTransactions({ cardNumbers: [] }),
    use(CaseSubmissionService).getAllComplaints(),
  ]);
  const pages = await Promise.all([
    vehicles.searchVehicles(all()),
    vehicles.getOwnedNotOwnedVehicles(all()),
    use(FineService).searchFines(all()),
    use(FineService).searchParkraFines(all()),
    transactions.search(all()),
    transactions.searchUnpaid(all()),
    parking.searchPermits(all()),
    use(PaymentService).searchFinancialTransactions(all()),
    use(WalletCardService).searchWalletCards(all()),
    use(CaseSubmissionService).searchRequests(all()),
    use(ContentService).getAllByType(ContentType.Announcements),
  ]);
  expect(lists).toEqual(lists.map(() => []));
  expect(pages).toEqual(pages.map(() => ({ items: [], totalCount: 0 })));
});

it('requests and complaints', async () => {
  const cases = use(CaseSubmissionService);
  const [exemption] = await cases.getTVRTicketServices();
  const pension = exemption.lookupSubItems[1];
  const slots = await cases.getCasesAttachmentTypes(exemption.code, pension.code);
  const submission = {
    lookupServiceCode: exemption.code,
    lookupSubServiceCode: pension.code,
    description: 'I have retired',
    vehicleId: customer.account.vehicles[0].id,
    attachments: slots.map(({ id }, index) => ({
      name: `${index}.png`,
      type: 'image' as const,
      extension: 'png',
      file: picture,
      attachmentSetupId: id,
    })),
  };
  const filing = filedRequest(injector.get(CaseSubmissionService), submission);
  const before = await firstValueFrom(filing.before!());
  await cases.submitExemption(submission);
  // Where the answer gets lost, it is looked for among many of its kind.
  expect(await firstValueFrom(filing.find!(before))).toMatchObject({ description: 'I have retired' });
  const { items } = await cases.searchRequests(all({ serviceId: exemption.id, ...window }));
  const record = await cases.getTvrRequestDetails(items[0].id, true);
  const [{ path }] = record.attachments!;
  await cases.getTvrRequestAttachmentByPath(record.id, path!);
  await cases.getOfficerNotes(record.id);

  const withStatus = async (ending: string, isWanted = (_: typeof record) => true) => {
    for (const { id, lookupStatusCode } of (await cases.searchRequests(all())).items) {
      if (!lookupStatusCode.endsWith(ending)) continue;
      const found = await cases.getTvrRequestDetails(id, true);
      if (isWanted(found)) return found;
    }
    throw new Error(`no request that is ${ending}`);
  };
  const rejected = await withStatus('Rejected');
  await cases.getStatusReason(rejected.id, rejected.lookupStatusCode);
  const sentBack = await withStatus('Sent_Back_To_Customer');
  await cases.updateRequest({
    ...sentBack,
    subServiceId: sentBack.subServices![0].id,
    vehicleId: sentBack.vehicle!.id,
    description: 'Here it is',
    attachments: [{ name: '1.png', file: picture }],
  });
  const closed = await withStatus('Closed', ({ canReOpen }) => !!canReOpen);
  await cases.reopenRequest({
    ...closed,
    workFlowId: String(closed.workflowReferenceId),
    reason: 'Not solved',
  });

  const newestFirst = await cases.searchComplaints({ ...all(), desc: true });
  expect(await cases.getAllComplaints()).toEqual(newestFirst);
  const [{ code: category }] = await cases.getComplaintCategories();
  const [city] = await cases.getListOfValues({ type: 'City' });
  const below = async (type: string, identifier: string, Classification?: string) =>
    (await cases.getListOfValues({ type, identifier, Category: category, Classification }))[0].code;
  const classification = await below('Classification', category);
  const type = await below('Type', classification, classification);
  const subType = await below('SubType', type, classification);
  const [sector] = await cases.getSectors();
  await cases.getComplaintAttachments();
  await cases.createCase({
    attachments: [{ name: 'a.png', type: 'image', file: picture, mimeType: 'image/png' }],
    caseCity: city.code,
    category,
    classification,
    type,
    subType,
    description: 'The machine kept my card',
    sector: sector.sectorCode,
  });
});

it('content and lookups', async () => {
  const content = use(ContentService);
  await content.getAllByType('CONTENT_TYPE_ANNOUNCEMENT');
  await content.getAllByCode('TOLL_POL_OFF_PEAK ', true);
  await content.getAllByCode('TOLL_POL_OFF_PEAK ', false);
  await content.getPublicContentByCode('TERMS_AND_CONDITIONS');
  await content.getPublicFAQ();
  await content.getHelpVideos();

  const lookups = use(LookupService);
  await lookups.getAllByCode('EMIRATES');
  await lookups.getSelectItemsFromLookup('CRM_CITY', 'fr');
  await lookups.searchItemsByCode('PARKING_ZONE_TYPE', true);
  const [{ code: plateSourceCode }] = await lookups.getMappedPlateSource(true);
  const source = { plateSourceCode, excludeLookupByOtherVehicles: true };
  const [{ code: plateKindCode }] = await lookups.getPlateKind(source);
  expect(await lookups.getPlateColors({ ...source, plateKindCode })).not.toEqual([]);
});

it('the account', async () => {
  const user = use(UserService);
  const { profile } = customer.account;
  await user.getProfile();
  await user.syncProfile();
  await user.updateProfile({
    languageCode: 'fr',
    lookupSecondaryAuthenticationCode: 'SECONDARY_AUTHENTICATION_NONE',
  });
  const number = { mobileNumber: '009715' + '61112223' };
  const identityIndicator = await user.newMobileNumberSendOtp('0561112223');
  await user.newMobileNumberAdd({ identityIndicator, otpValue: lastCode(), ...number });
  await user.updatePrimaryMobileNumber({ ...number, ownerId: profile.id });
  await user.deleteMobileNumber(profile.additionalMobileNumbers[0]);
  const newPassword = 'Another@1234';
  await user.changePassword({ currentPassword: password, newPassword, confirmPassword: newPassword });
  await user.sendForgetPassword({ userName: customer.account.userName, isSystemUser: false });

  const userName = 'layla@wayl.test';
  const mail = await user.sendOTPEmail({ emailAddress: userName });
  await user.verifyOtpEmail({ identityIndicator: mail, otpValue: lastCode() });
  const identity = { identityNumber: '784199244455566' };
  const { mobiles } = await user.getTrafficMobile(identity);
  const sms = await user.sendOtpMobile({ ...mobiles[0], userName });
  const code = { identityIndicator: sms, otpValue: lastCode() };
  const person = await user.verifyOtpMobile({ ...code, userName, ...identity });
  const additionalStamps = ['VehicleRegistrationReflectionCheck'];
  const passwords = { password, confirmPassword: password };
  await user.regsiterUser({
    ...person,
    ...code,
    ...passwords,
    email: userName,
    isDontHaveEmiratesId: false,
    additionalStamps,
  });

  expect(await user.validateCloseAccount()).toBe(true);
  const [{ code: swiftCode }] = await user.swiftCode();
  const bank = { iban: 'AE070331234567890123456', swiftCode, bankRegion: 'BANK_REGION_INSIDE_UAE' };
  await user.closeAccount({ reason: 'I move abroad', ...bank });
});

it('a top-up without signing in', async () => {
  const open = use(PublicService);
  const email = customer.account.userName;
  const walletIdentificationType = { identificationType: TopupAccountTypes.Email, email };
  await open.validateUser(walletIdentificationType);
  const [{ token: walletToken }] = await open.getWallets({ walletIdentificationType });
  const { postURL } = await open.topUp({ walletToken, amount: 50, redirectSubURL });
  const result = await customer.server.inject({
    method: 'POST',
    url: `${new URL(postURL!).pathname}/pay`,
  });
  const txnRef = /txnRef=(.*)$/.exec(String(result.headers.location))![1];
  const receipt = await open.topupReceiptReport(txnRef);
  expect(Buffer.from(receipt, 'base64').toString('latin1')).toMatch(/^%PDF/);
});

/** Without a caller, and so without an endpoint. The picture goes past the gateway; the last seven have no call of their own. */
const leftOut = [
  'getSubApplications',
  'getApplicationServices',
  'getTicketSubServices',
  'searchHistoriesComplaints',
  'getAttchmentById',
  'updateComplaintRequest',
  'getLocalizedName',
  'updateProfilePicture',
  'ownProfile',
  'profileWith',
  'changesProfile',
  'findByNumber',
  'findChanged',
  'asPaid',
  'asRegistered',
  'searchEither',
];

afterAll(() => {
  const operations = clients.flatMap(({ name, prototype }) =>
    Object.getOwnPropertyNames(prototype)
      .filter(operation => operation !== 'constructor' && !leftOut.includes(operation))
      .map(operation => `${name}.${operation}`),
  );
  expect(operations.filter(operation => !called.has(operation))).toEqual([]);
});
