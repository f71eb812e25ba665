/** What one page may hand to another through `StepperService`. */
export enum Steps {
  // Vehicle details, registration and order
  Vehicle = 'Vehicle',
  SelectVehicleOrder = 'SelectVehicleOrder',
  TransactionNumber = 'TransactionNumber',
  FromRegisteration = 'FromRegisteration',
  AllVehiclesToRegister = 'AllVehiclesToRegister',

  // Fines
  FineDetails = 'FineDetails',
  FineDescription = 'FineDescription',
  MultiFinesToPay = 'MultiFinesToPay',
  ParkraMutliFinesToPay = 'ParkraMutliFinesToPay',
  MultiFinesPayment = 'MultiFinesPayment',
  ParkraMutliFinesPayment = 'ParkraMutliFinesPayment',
  IsParkoraFine = 'IsParkoraFine',

  // Registration
  RegistartionIdentityIndicator = 'RegistartionIdentityIndicator',
  RegistartionUserName = 'RegistartionUserName',
  RegistartionSendEmailOTP = 'RegistartionSendEmailOTP',
  RegistartionMobileNumbers = 'RegistartionMobileNumbers',
  RegistrationSendMobileOTPReturnedIdentityIndicator = 'RegistrationSendMobileOTPReturnedIdentityIndicator',
  RegistartionFullProfile = 'RegistartionFullProfile',
  /** The address of a new account, while nobody knows whether it was made. */
  RegistrationUnanswered = 'RegistrationUnanswered',
  RegistartionTrafficProfile = 'RegistartionTrafficProfile',
  RegistartionVuvTrafficFileNumber = 'RegistartionVuvTrafficFileNumber',
  RegistrationType = 'RegistrationType',

  // Password recovery

  // Paying one item
  PayFine = 'PayFine',
  PayVehicle = 'PayVehicle',

  // Wallets
  TopupWallet = 'TopupWallet',
  EditWallet = 'EditWallet',
  AssignToVehicles = 'AssignToVehicles',
  AssignWallet = 'AssignWallet',
  PublicWalletTopup = 'PublicWalletTopup',
  PublicServiceWallets = 'PublicServiceWallets',
  PublicSelectedWallet = 'PublicSelectedWallet',
  TXNReferanceNumber = 'TXNReferanceNumber',

  // Arrival after sign-in or registration
  HomeNewRegistration = 'HomeNewRegistration',
  HomeNewLogin = 'HomeNewLogin',
  TriedBiometric = 'TriedBiometric',

  // Complaints

  // Requests
  RequestData = 'RequestData',
  TicketSubject = 'TiecketSubject',

  // Payments history
  FinancialTransaction = 'FinancialTransaction',
  ParkoraPaymentLogo = 'ParkoraPaymentLogo',

  // Sign-in
  LoginCredentials = 'LoginCredentials',
  LoginAdditionlInformation = 'LoginAdditionlInformation',
  LoginMobilesList = 'LoginMobilesList',

  // Dashboard

  // Password reset
  ResetPsswordUserType = 'ResetPsswordUserType',

  // Unpaid totals
  WalletsUnpaidTransactions = 'WalletsUnpaidTransactions',

  // Parking permits, tickets and cards
  IssueParkoraPermitVehicle = 'IssueParkoraPermitVehicle',
  PropertyTypeCode = 'PropertyTypeCode',
  ContractTypeCode = 'ContractTypeCode',
  ResidentialPropertiesList = 'ResidentialPropertiesList',
  PermitCharges = 'PermitCharges',
  SelectedPropertyDetails = 'SelectedPropertyDetails',
  PermitDuration = 'PermitDuration',
  ParkoraAttachmentTypes = 'ParkoraAttachmentTypes',
  PermitNumber = 'PermitNumber',
  IsPermitWithPayment = 'IsPermitWithPayment',
  IsSeasonalPermit = 'IsSeasonalPermit',
  PermitDetails = 'PermitDetails',
  EditAddressPropertyTypeCode = 'EditAddressPropertyTypeCode',
  EditAddressResidentialPropertiesList = 'EditAddressResidentialPropertiesList',
  EditAddressSelectedPropertyDetails = 'EditAddressSelectedPropertyDetails',
  LimitedTermPermitCharges = 'LimitedTermPermitCharges',
  PermitToRenew = 'PermitToRenew',
  PayParkoraTicketVehicle = 'PayParkoraTicketVehicle',
  WalletCard = 'WalletCard',
  PurchaseTicketHistory = 'PurchaseTicketHistory',
  IssuePermitPageSource = 'IssuePermitPageSource',

  // Other owners' vehicles
  OtherVehiclesMobileNumbers = 'OtherVehiclesMobileNumbers',
  AddedVehicle = 'AddedVehicle',
}
