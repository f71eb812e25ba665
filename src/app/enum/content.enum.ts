/** Texts written on the back end. Three codes end in a blank that belongs to them. */
export enum ContentType {
  Faq = 'CONTENT_TYPE_FAQ',
  news = 'CONTENT_TYPE_NEWS',
  Announcements = 'CONTENT_TYPE_ANNOUNCEMENT',
  PopupAnnouncements = 'CONTENT_TYPE_POPUP_ANNOUNCEMENT',
  TollingPolicies = 'TollingPlicies',
  TOLL_POL_PEAK = 'TOLL_POL_PEAK',
  TOLL_POL_EXEMP = 'TOLL_POL_EXEMP',
  TOLL_POL_OFF_PEAK = 'TOLL_POL_OFF_PEAK ',
  TOLL_POL_HOLIDAYS = 'TOLL_POL_HOLIDAYS ',
  TOLL_POL_DAILY_MONTH_CAPS = 'TOLL_POL_DAILY_MONTH_CAPS ',
  TOLL_POL_OFF_FINES = 'TOLL_POL_OFF_FINES',
  TOLL_POL_MONTH_CAPS = 'TOLL_POL_MONTH_CAPS',
  TermsAndConditions = 'TERMS_AND_CONDITIONS',
  PrivacyPolicy = 'SECURITY_AND_PRIVACY_POLICIES',
  FineTypes = 'FINE_TYPES',
  ParkoraResidentialTermsAndConditions = 'RESIDENTIAL_PERMIT_TERMS_AND_CONDITIONS',
  ParkoraSeasonalTermsAndConditions = 'SEASONAL_PERMIT_TERMS_AND_CONDITIONS',
  ParkoraPolicies = 'ParkoraPolicies',
  RechargeableCards = 'RECHARGEABLE_CARDS',
  VillaVisitor = 'VILLA_VISITOR',
}

/** The groups of the FAQ. */
export enum ContentGroup {
  General = 'CONTENT_GROUP_WAYL_TOLLING_GATES',
  Registration = 'CONTENT_GROUP_REGISTRATION',
  Account = 'CONTENT_GROUP_ACCOUNT',
  Tolls_Charges = 'CONTENT_GROUP_TOLLS_AND_CHARGES',
  Wallets = 'CONTENT_GROUP_RECHARGING',
  ExemptionGrievanceRequests = 'CONTENT_GROUP_EXEMPTED_VEHICLES',
  Fines = 'CONTENT_GROUP_FINES',
  Other = 'CONTENT_GROUP_OTHER',
}
