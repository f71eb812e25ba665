import type { FinancialTransaction } from '@app/models/financial-transaction.model';
import type { Fine } from '@app/models/fine.model';
import type { NewComplaintCase } from '@app/models/complaint.model';
import type { NotificationItem } from '@app/models/notification.model';
import type { PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import type { Permit, ResidentialPropertyVM } from '@app/models/permit.model';
import type { Profile, ProfileIdentity, ProfileTrafficFile } from '@app/models/profile.model';
import type { Vehicle } from '@app/models/vehicle.model';
import type { WalletCard } from '@app/models/wallet-card.model';
import type { Wallet } from '@app/models/wallet.model';
import type { AccountKind } from './accounts';
import type { Text } from './texts';

/** All state of a customer hangs here: a copy of an account shares nothing with the one it came from. */
export interface Account {
  kind: AccountKind | 'registered';
  /** The e-mail address. */
  userName: string;
  password: string;
  isClosed: boolean;
  isAdditionalDataDue: boolean;
  isEmailChangeDue: boolean;
  profile: StoredProfile;
  wallets: StoredWallet[];
  /** Own ones, and others that the customer may use. */
  vehicles: StoredVehicle[];
  /** Sold since; old fines and payments still name them. */
  formerVehicles: StoredVehicle[];
  passages: Passage[];
  fines: StoredFine[];
  parkingFines: StoredParkingFine[];
  /** Newest first. */
  payments: StoredPayment[];
  /** Parking tickets, newest first. */
  tickets: StoredTicket[];
  /** What was answered when a ticket was asked for although parking is free. */
  freeParkingAnswer?: { reference: string; asked: number };
  /** Rechargeable parking cards, and what they paid for at the machines. */
  cards: StoredCard[];
  cardTickets: CardTicket[];
  /** Homes that permits can be issued for. */
  properties: StoredProperty[];
  permits: StoredPermit[];
  /** Issued as soon as they are paid. */
  unpaidPermits: UnpaidPermit[];
  /** Exemptions and grievances, newest first; so are the cases and the notifications. */
  requests: StoredRequest[];
  cases: StoredCase[];
  notifications: StoredNotification[];
  switches: Switches;
}

/** What the control page changes for one account alone. */
export interface Switches {
  announcements: boolean;
  popups: boolean;
  /** How often a ticket's buyer is asked whether it is wanted although parking is free. */
  freeParkingQuestions: number;
  /** What a card has paid for shows as paid after this time at the earliest. */
  paidShowsAfterSeconds: number;
}

// Names that depend on the language, and what is worked out, are left out here and added to each answer.

export interface StoredProfile extends Omit<Profile, 'gender' | 'nationality'> {
  lookupSecondaryAuthenticationCode: string;
  gender: Text;
  nationality: Text;
  trafficFiles: ProfileTrafficFile[];
  userProfile: ProfileIdentity & { identityNumber: string };
}

export type StoredWallet = Omit<Wallet, 'name'>;

export interface StoredVehicle extends Omit<
  Vehicle,
  'ownerId' | 'plateKind' | 'plateSourceName' | 'make' | 'lookupMakeCode' | 'hasPermits' | 'fyndoWalletCode'
> {
  id: number;
  /** In the customer's traffic files; without it one or both of the flags tell the link to the owner. */
  isOwn: boolean;
  lookupPlateKindCode: string;
  fyndoWalletToken: string | null;
  licence?: 'partial' | 'none';
  /** How the plate lists tell it. */
  listing?: 'without-id' | 'search-only';
}

/** One vehicle under one toll gate. */
export interface Passage {
  id: number;
  vehicleId: number;
  gateCode: string;
  transactionDate: string;
  fees: number;
  isPaid: boolean;
  isExempted: boolean;
  /** The wallet that paid or owes it. */
  walletToken: string | null;
}

/** A toll fine. */
export interface StoredFine extends Omit<
  Fine,
  | 'vehicle'
  | 'description'
  | 'plateSourceName'
  | 'plateKind'
  | 'fineDescriptionArabic'
  | 'fineDescriptionEnglish'
> {
  id: number;
  vehicleId: number;
  fineDate: string;
  amount: number;
  text: Text;
}

export interface StoredParkingFine extends Omit<Fine, 'vehicle' | 'description' | 'id'> {
  pvtNum: string;
  vehicleId: number;
  pvtIssueTime: string;
  pvtAmountPayable: number | string;
}

export type StoredPayment = Omit<
  FinancialTransaction,
  'financialTransactionType' | 'paymentMethod' | 'paymentStatus'
>;

export interface StoredTicket extends Required<
  Pick<PurchaseTicketHistory, 'ticketNo' | 'startTime' | 'expiryTime' | 'chargeableAmount'>
> {
  vehicleId: number;
  /** A `ParkingTypesEnum` value. */
  zone: string;
}

export type StoredCard = Omit<
  WalletCard,
  'englishWalletName' | 'arabicWalletName' | 'walletBalance' | 'cvc' | 'owner'
>;

export type CardTicket = Required<Pick<PurchaseTicketHistory, 'cardNumber' | 'amount' | 'createdOn'>>;

export interface StoredProperty extends ResidentialPropertyVM {
  /** A `PermitHolderTypesCode` and a `PermitTypeCode` value. */
  holder: string;
  kind: string;
  /** The others are found by their numbers alone. */
  isListed: boolean;
}

export interface StoredPermit extends Pick<
  Permit,
  | 'permitNum'
  | 'permitType'
  | 'permitSubStatus'
  | 'moreInfoComments'
  | 'startDT'
  | 'endDT'
  | 'utilityBillNo'
  | 'totalAmount'
> {
  vehicleId: number;
  isInProcess?: boolean;
  isContractInactive?: boolean;
  /** Mobile numbers. */
  visitors: string[];
  /** Names of the documents sent. */
  files: string[];
}

export interface UnpaidPermit {
  tempId: number;
  permit: StoredPermit;
}

/** An exemption or a grievance. Its latest note tells its status. */
export interface StoredRequest {
  id: number;
  referenceNumber: string;
  creationDate: string;
  subServiceCode: string;
  description: string;
  vehicleId?: number;
  /** The record names the vehicle by traffic file and chassis number only. */
  isVehicleExternal?: boolean;
  finesIds?: number[];
  identityNumber?: string;
  canReOpen?: boolean;
  files: StoredFile[];
  /** Newest first. */
  notes: RequestNote[];
}

export interface StoredFile {
  id: number;
  name: string;
  /** Base64, or lost. */
  content: string | null;
  /** The request's record never gives the content. */
  isLeftOut?: boolean;
}

export interface RequestNote {
  statusId: number;
  creationDate: string;
  /** Markup. */
  notes: Text;
}

/** A complaint; its choices are codes. */
export interface StoredCase extends Omit<NewComplaintCase, 'attachments' | 'sector'> {
  caseNumber: string;
  createdDate: string;
  sector?: string | null;
  closedDate?: string;
  resolution?: Text;
}

export interface StoredNotification extends Pick<NotificationItem, 'notificationTypeId' | 'creationDate'> {
  title: Text;
  content: Text;
}
