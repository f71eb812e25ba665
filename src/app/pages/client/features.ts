/*
 * Maps a name for each feature to a function that imports its Angular module, and builds the
 * routes of the two checkouts from that map. Nothing is imported while the map is set up: the
 * router calls a function when it needs the routes below an address, and the dynamic import then
 * gives the module class. The `satisfies` clause checks the entries as loaders but keeps the exact
 * names, so a misspelled `features.x` fails to compile.
 */
import type { LoadChildren, Routes } from '@angular/router';

/**
 * What opens in the signed-in area. Every table that mounts a feature takes it from here, so that a feature
 * that is mounted in several places is one and the same, and loaded once.
 */
export const features = {
  // Keep the import inside the arrow function and its path literal: the bundler splits off a chunk
  // for it, while a static import at the top would pull the module into the bundle of whoever
  // imports this map.
  home: () => import('./home/home.module').then(m => m.HomePageModule),
  notifications: () => import('./notifications/notifications.module').then(m => m.NotificationsPageModule),

  vehicles: () => import('./vehicles/vehicles.module').then(m => m.VehiclesPageModule),
  // Has an entry beside `vehicles`, although its folder lies below that one, so a table can mount
  // the details without going through the outer module.
  vehicleDetails: () =>
    import('./vehicles/vehicle-details/vehicle-details.module').then(m => m.VehicleDetailsPageModule),
  assignWallet: () =>
    import('./vehicles/assign-wallet/assign-wallet.module').then(m => m.AssignWalletPageModule),
  licenseInformation: () =>
    import('./vehicles/license-information/license-information.module').then(
      m => m.TrafficLicenseInformationPageModule,
    ),
  reorderVehicles: () =>
    import('./vehicles/reorder-vehicles/reorder-vehicles.module').then(m => m.ReorderVehiclesPageModule),
  registerVehicle: () =>
    import('./vehicle-register/vehicle-register.module').then(m => m.VehicleRegisterPageModule),
  // Name and module differ here: this opens the list module below the vehicles folder, and
  // `vehicles` above opens another.
  registerAllVehicles: () =>
    import('./vehicles/vehicles-list/vehicles-list.module').then(m => m.VehiclesListPageModule),
  addOtherVehicles: () =>
    import('./vehicles/add-other-vehicles/add-other-vehicles.module').then(m => m.AddOtherVehiclesPageModule),
  otherVehicleContactInfo: () =>
    import('./vehicles/add-other-vehicles/contact-info/contact-info.module').then(
      m => m.ContactInfoPageModule,
    ),
  addExternalVehicle: () =>
    import('./vehicles/add-external-vehicle/add-external-vehicle.module').then(
      m => m.AddExternalVehicleModule,
    ),
  addTrafficNumber: () =>
    import('./add-traffic-number/add-traffic-number.module').then(m => m.AddTrafficNumberPageModule),

  transactions: () => import('./transactions/transactions.module').then(m => m.TransactionsPageModule),
  payments: () => import('./payments/payments.module').then(m => m.PaymentsPageModule),
  wallets: () => import('./wallets/wallets.module').then(m => m.WalletsPageModule),
  manageWallet: () =>
    import('./wallets/manage-wallet/manage-wallet.module').then(m => m.ManageWalletPageModule),
  assignToVehicles: () =>
    import('./wallets/assign-to-vehicles/assign-to-vehicles.module').then(m => m.AssignToVehiclesPageModule),
  topUpWallet: () =>
    import('./wallets/wallet-top-up/wallet-top-up.module').then(m => m.WalletTopUpPageModule),
  totalUnpaidTransactions: () =>
    import('./total-unpaid-transactions/total-unpaid-transactions.module').then(
      m => m.TotalUnpaidTransactionsPageModule,
    ),
  fines: () => import('./fines/fines.module').then(m => m.FinesPageModule),
  // Taken by `checkoutRoutes` below, where `:pageSource` tells what is being paid: the fine
  // payment page goes to `general-payment/fine`.
  generalPayment: () =>
    import('./payments/general-payment/general-payment.module').then(m => m.GeneralPaymentPageModule),
  creditCardPayment: () =>
    import('./payments/credit-card-payment/credit-card-payment.module').then(
      m => m.CreditCardPaymentPageModule,
    ),

  permits: () => import('./parkora/permits/permits.module').then(m => m.PermitsPageModule),
  permitProperty: () =>
    import('./parkora/permits/edit-address/property-type/property-type.module').then(
      m => m.PropertyTypePageModule,
    ),
  permitResult: () =>
    import('./parkora/parkora-payment-status/parkora-payment-status.module').then(
      m => m.ParkoraPaymentStatusPageModule,
    ),
  renewPermit: () => import('./parkora/renew-permit/renew-permit.module').then(m => m.RenewPermitPageModule),
  issueParkingPermit: () =>
    import('./parkora/issue-parking-permit/issue-parking-permit.module').then(
      m => m.IssueParkingPermitPageModule,
    ),
  permitType: () =>
    import('./parkora/issue-parking-permit/permit-type/permit-type.module').then(m => m.PermitTypePageModule),
  issueLimitedTermPermit: () =>
    import('./parkora/issue-limited-term-permit/issue-limited-term-permit.module').then(
      m => m.IssueLimitedTermPermitPageModule,
    ),
  limitedTermPermitDetails: () =>
    import('./parkora/issue-limited-term-permit/permit-details/permit-details.module').then(
      m => m.PermitDetailsPageModule,
    ),
  walletCard: () => import('./parkora/wallet-card/wallet-card.module').then(m => m.WalletCardPageModule),
  addWalletCard: () =>
    import('./parkora/wallet-card/add-wallet-card/add-wallet-card.module').then(
      m => m.AddWalletCardPageModule,
    ),
  payTicketDetails: () =>
    import('./parkora/pay-ticket/pay-ticket-details.module').then(m => m.PayTicketDetailsModule),
  tickets: () => import('./parkora/tickets/tickets.module').then(m => m.TicketsPageModule),

  requests: () => import('./requests/requests.module').then(m => m.RequestsPageModule),
  // The fines table and the fine details both mount this one under `complain`, so a change to its
  // module shows at both addresses.
  submitRequest: () => import('./submit-request/submit-request.module').then(m => m.SubmitRequestPageModule),
  submitComplaintRequest: () =>
    import('./submit-complaint-request/submit-complaint-request.module').then(
      m => m.SubmitComplaintRequestModule,
    ),

  profile: () => import('./profile/profile.module').then(m => m.ProfilePageModule),
  changePassword: () =>
    import('./change-password/change-password.module').then(m => m.ChangePasswordPageModule),
  addMobileNumber: () =>
    import('./add-mobile-number/add-mobile-number.module').then(m => m.AddMobileNumberPageModule),
  closeAccount: () => import('./close-account/close-account.module').then(m => m.CloseAccountPageModule),
  settings: () => import('./settings/settings.module').then(m => m.SettingsPageModule),

  // Lies outside the client folder: the path climbs to `pages/public`, so the signed-in area shows
  // the same module that stands there.
  publicServices: () =>
    import('../public/public-services/public-services.module').then(m => m.PublicServicesPageModule),
  rulesRegulations: () =>
    import('./rules-regulations/rules-regulations.module').then(m => m.RulesRegulationsPageModule),
  faq: () => import('./faq/faq.module').then(m => m.FaqPageModule),
  helpCenter: () => import('./help-center/help-center.module').then(m => m.HelpCenterPageModule),
  helpVideos: () => import('./help-videos/help-videos.module').then(m => m.HelpVideosPageModule),
  roadServicePatrol: () =>
    import('./road-service-patrol/road-service-patrol.module').then(m => m.RoadServicePatrolPageModule),
  // The export is spelled `Vechicle`, and `m.` has to name it letter by letter, or the build
  // fails.
  vehicleObstructionReport: () =>
    import('./vehicle-obstruction-report/vehicle-obstruction-report.module').then(
      m => m.VechicleObstructionReportPageModule,
    ),
} satisfies Record<string, LoadChildren>;

/** Both checkouts below a page that asks for a payment. `result` is that page's own result page. */
export function checkoutRoutes(result: LoadChildren): Routes {
  // Each `status` address stands before its shorter neighbour because the router tries routes in
  // order, and `general-payment/:pageSource` also fits the beginning of
  // `general-payment/fine/status`. For that address `:pageSource` is `fine` and the caller's
  // `result` opens, with `isResult` in its route data. Without `status` at the end the first route
  // doesn't fit, and the checkout opens. The card checkout works the same way. The caller spreads
  // these routes into its own table, so the addresses hang below the page that asks.
  return [
    { path: 'general-payment/:pageSource/status', data: { isResult: true }, loadChildren: result },
    { path: 'general-payment/:pageSource', loadChildren: features.generalPayment },
    { path: 'credit-card-payment/:pageSource/status', data: { isResult: true }, loadChildren: result },
    { path: 'credit-card-payment/:pageSource', loadChildren: features.creditCardPayment },
  ];
}
