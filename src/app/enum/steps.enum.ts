/** What one page may hand to another through `StepperService`. */
export enum Steps {
  // Vehicle details, registration and order
  Vehicle = 'Vehicle',
  VehicleRegistrationFees = 'VehicleRegistrationFees',
  VehicleRegistrationPayment = 'VehicleRegistrationPayment',
  SelectVehicleOrder = 'SelectVehicleOrder',
  FirstVehicle = 'FirstVehicle',
  SecondVehicle = 'SecondVehicle',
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
  ReloadFines = 'ReloadFines',
  RefreshParkraFines = 'RefreshParkraFines',
  ParkoraFineType = 'ParkoraFine',
  IsParkoraFine = 'IsParkoraFine',
  ReturnWithoutRefreshingFines = 'ReturnWithoutRefreshingFines',

  // Registration
  RegistartionIdentityIndicator = 'RegistartionIdentityIndicator',
  RegistartionUserName = 'RegistartionUserName',
  RegistartionSendEmailOTP = 'RegistartionSendEmailOTP',
  RegistartionLookupEmirates = 'RegistartionLookupEmirates',
  RegistartionMobileNumbers = 'RegistartionMobileNumbers',
  RegistrationSendMobileOTP = 'RegistrationSendMobileOTP',
  RegistrationSendMobileOTPReturnedIdentityIndicator = 'RegistrationSendMobileOTPReturnedIdentityIndicator',
  RegistartionFullProfile = 'RegistartionFullProfile',
  /** The address of a new account, while nobody knows whether it was made. */
  RegistrationUnanswered = 'RegistrationUnanswered',
  RegistartionTrafficProfile = 'RegistartionTrafficProfile',
  RegistartionVerificationMobileOTP = 'RegistartionVerificationMobileOTP',
  SliderRegistrationTour = 'SliderRegistrationTour',
  RegistartionVuvTrafficFileNumber = 'RegistartionVuvTrafficFileNumber',
  MigrationUserSlidesTour = 'MigrationUserSlidesTour',
  RegistrationType = 'RegistrationType',
  DubaiTrafficNumberByUser = 'DubaiTrafficNumberByUser',

  // Password recovery
  ForgetPasswordLookupEmirates = 'ForgetPasswordLookupEmirates',
  ForgetPasswordOTPResponce = 'ForgetPasswordOTPResponce',
  ForgetPasswordOwnerInfo = 'ForgetPasswordOwnerInfo',
  ForgetPasswordOTP = 'ForgetPasswordOTP',

  // Paying one item
  PayFine = 'PayFine',
  PayVehicle = 'PayVehicle',
  VehicleFees = 'VehicleFees',

  // Wallets
  TopupWallet = 'TopupWallet',
  WalletRechargeAmount = 'WalletRechargeAmount',
  EditWallet = 'EditWallet',
  AssignToVehicles = 'AssignToVehicles',
  AssignWallet = 'AssignWallet',
  HasMultipleWallet = 'HasMultipleWallet',
  AssignedWalletCode = 'AssignedWalletCode',
  PublicWalletTopup = 'PublicWalletTopup',
  PublicServiceWallets = 'PublicServiceWallets',
  PublicSelectedWallet = 'PublicSelectedWallet',
  TXNReferanceNumber = 'TXNReferanceNumber',

  // Arrival after sign-in or registration
  HomeNewRegistration = 'HomeNewRegistration',
  HomeNewLogin = 'HomeNewLogin',
  TriedBiometric = 'TriedBiometric',

  // Complaints
  VehicleComplain = 'VehicleComplain',
  FineComplain = 'FineComplain',
  TransactionComplain = 'TransactionComplain',
  ComplaintServices = 'ComplaintServices',
  ComplaintSubServices = 'ComplaintSubServices',

  // Requests
  RequestsList = 'RequestsList',
  RequestData = 'RequestData',
  UpdateRequestData = 'UpdateRequestData',
  TicketSubject = 'TiecketSubject',

  // Payments history
  FinancialTransaction = 'FinancialTransaction',
  ParkoraPaymentLogo = 'ParkoraPaymentLogo',

  // Sign-in
  LoginCredentials = 'LoginCredentials',
  LoginAdditionlInformation = 'LoginAdditionlInformation',
  LoginMobilesList = 'LoginMobilesList',

  // Dashboard
  DashboardState = 'DashboardState',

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
  IsOtherPropertySelected = 'IsOtherPropertySelected',
  ParkoraAttachmentTypes = 'ParkoraAttachmentTypes',
  PermitNumber = 'PermitNumber',
  IsPermitWithPayment = 'IsPermitWithPayment',
  IsSeasonalPermit = 'IsSeasonalPermit',
  ParkoraStatusPageCustomBackUrl = 'ParkoraStatusPageCustomBackUrl',
  PermitDetails = 'PermitDetails',
  EditAddressPropertyTypeCode = 'EditAddressPropertyTypeCode',
  EditAddressResidentialPropertiesList = 'EditAddressResidentialPropertiesList',
  EditAddressSelectedPropertyDetails = 'EditAddressSelectedPropertyDetails',
  LimitedTermPermitCharges = 'LimitedTermPermitCharges',
  PermitToRenew = 'PermitToRenew',
  VillaVisitor = 'VillaVisitor',
  PermitOwnerInfo = 'PermitOwnerInfo',
  PayParkoraTicketVehicle = 'PayParkoraTicketVehicle',
  WalletCard = 'WalletCard',
  PurchaseTicketHistory = 'PurchaseTicketHistory',
  IssuePermitPageSource = 'IssuePermitPageSource',

  // Other owners' vehicles
  OtherVehiclesMobileNumbers = 'OtherVehiclesMobileNumbers',
  OtherVehiclesFromVehiclesPage = 'OtherVehiclesFromVehiclesPage',
  OtherVehiclePageSource = 'OtherVehiclePageSource',
  /** A count, for `askAgain` and `reader`. */
  VehiclesListHardReload = 'VehiclesListHardReload',
}
