/** The services' English names, letter for letter. */
export enum RequestServiceType {
  Exemption_Request = 'Exemption',
  Grievance_Complaint = 'Grievance / Complaint',
  Grievance = 'Grievance',
  Complaint = 'Complaints',
  Requests = 'Requests',
  Suggestions = 'Suggestions',
  AccountRegistration = 'Account Registration',
  VehicleRegistration = 'Vehicle Registration',
  PaymentFailed = 'Payment Failed',
  RefundAmount = 'Refund Amount',
}

export enum RequestServiceTypeCode {
  Exemption_Request = 'TVR_Request_Exemption',
  Grievance_Complaint = 'TVR_Request_Grievance',
}

/** English names of sub-services, and the codes of those that need something special. */
export enum RequestSubServiceType {
  Fine_Grievance = 'Fine Grievance',
  Transaction_Grievance = 'Transaction Grievance',
  Technical_Problem_Inquiry = 'Technical Problem / Inquiry',
  Exemptions_Complaints = 'Exemptions Complaints',
  PeopleOfDetermination = 'TVR_Request_Exemption_People_Of_Determination',
  PeopleOfDeterminationTitle = 'Exemption Due to People Of Determination',
  Fine_Grievance_Code = 'TVR_Request_Grievance_Fine',
}

export enum RequestStatusTypes {
  Approved = 'TVR_Request_Status_Approved',
  Rejected = 'TVR_Request_Status_Rejected',
  New = 'TVR_Request_Status_New',
  ApprovedAndRemoved = 'TVR_Request_Status_ApprovedAndRemoved',
  Closed = 'TVR_Request_Status_Closed',
  SentBackToCustomer = 'TVR_Request_Status_Sent_Back_To_Customer',
}

export enum RequestCity {
  AbuDhabi = 'CRM_CITY_ABU_DHABI',
}
