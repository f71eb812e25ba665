import { Injectable } from '@angular/core';
import { map } from 'rxjs';
import type {
  ComplaintAttachmentType,
  ComplaintCase,
  ComplaintFilter,
  ListOfValuesItem,
  ListOfValuesRequest,
  NewComplaintCase,
  ParkingSector,
  UpdateComplaintRequestDto,
} from '@app/models/complaint.model';
import type { Id } from '@app/models/id.model';
import type { Paged } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type {
  AttachmentType,
  ExemptionCaseSubmission,
  ReopenRequest,
  RequestFile,
  RequestService,
  TicketOfficerNotes,
  TvrRequest,
  TvrRequestFilter,
} from '@app/models/tvr-request.model';
import { changes, shows } from '@app/services/calls/news';
import { queryText } from '@app/utilities/query-text';
import { asList, asPage, ServiceBase, type Reply } from './service-base';

/** What the customer files with the operator: exemptions, grievances and complaints. */
@Injectable({ providedIn: 'root' })
export class CaseSubmissionService extends ServiceBase {
  // Exemptions and grievances

  searchRequests(
    searchCriteria: SearchCriteria<TvrRequestFilter>,
    containerIds?: string[],
  ): Reply<Paged<TvrRequest>> {
    return shows(['requests'], asPage(this.post('request/search', searchCriteria, containerIds)));
  }

  submitExemption(caseSubmission: ExemptionCaseSubmission, containerIds?: string[]): Reply {
    return changes(['requests'], this.post('request/submit', caseSubmission, containerIds));
  }

  /** `attachments` is the new full set: files that are kept, and new ones. */
  updateRequest(request: TvrRequest, containerIds?: string[]): Reply {
    return changes(['requests'], this.post('request/update', request, containerIds));
  }

  getStatusReason(requestId: Id, statusCode: string, containerIds?: string[]): Reply<string> {
    return shows(
      ['requests'],
      this.get(`request/get-status-reason/${segments(requestId, statusCode)}`, containerIds),
    );
  }

  getOfficerNotes(requestId: Id, containerIds?: string[]): Reply<TicketOfficerNotes[]> {
    return shows(
      ['requests'],
      asList(this.get(`request/get-tvrRequest-history/${segments(requestId)}`, containerIds)),
    );
  }

  /** About no topic: read anew, it would take away the documents that were picked. */
  getTVRTicketServices(containerIds?: string[]): Reply<RequestService[]> {
    return asList(this.get('tvrRequest/get-services', containerIds));
  }

  /** Files come with their contents by `withAttachments` alone, which may take minutes. */
  getTvrRequestDetails(requestId: Id, withAttachments = false, containerIds?: string[]): Reply<TvrRequest> {
    const path = `tvrRequest/get-tvrRequest/${segments(requestId, withAttachments)}`;
    return shows(['requests'], this.get<TvrRequest | null>(path, containerIds)).pipe(
      map(reply => ({
        ...reply,
        isSuccess: reply.isSuccess && !!reply.data,
        // Some of the files may be empty entries.
        data: { ...reply.data, attachments: reply.data?.attachments?.filter(Boolean) } as TvrRequest,
      })),
    );
  }

  getTvrRequestAttachmentByPath(requestId: Id, path: string, containerIds?: string[]): Reply<RequestFile> {
    return this.post('tvrRequest/get-attachment', { path, tVRRequestId: requestId }, containerIds);
  }

  reopenRequest(request: ReopenRequest, containerIds?: string[]): Reply {
    return changes(['requests'], this.post('tvrRequest/re-open', request, containerIds));
  }

  /** About no topic, as the services. */
  getCasesAttachmentTypes(type: string, subType: string): Reply<AttachmentType[]> {
    return asList(this.get(`cases-attachment-types?${queryText({ type, subType })}`));
  }

  // Complaint cases

  searchComplaints(
    searchCriteria: SearchCriteria<ComplaintFilter>,
    containerIds?: string[],
  ): Reply<ComplaintCase[]> {
    return shows(['requests'], asList(this.post('complaint/get-cases/v2', searchCriteria, containerIds)));
  }

  /** Newest first. */
  getAllComplaints(): Reply<ComplaintCase[]> {
    return this.searchComplaints({
      ...new SearchCriteria({ referenceNumber: '' }),
      pageSize: 1000,
      desc: true,
    });
  }

  getListOfValues(requestBody: ListOfValuesRequest): Reply<ListOfValuesItem[]> {
    return asList(this.post('complaint/GetListOfValues', requestBody));
  }

  getComplaintCategories(): Reply<ListOfValuesItem[]> {
    return asList(this.post('complaint/get-categories', {}));
  }

  getSectors(): Reply<ParkingSector[]> {
    return asList(this.post('parkora/get-sectors', {}));
  }

  /** About no topic, as the services. */
  getComplaintAttachments(): Reply<ComplaintAttachmentType[]> {
    return asList(this.get('cases-attachment-types?type=Complaint&subType=Complaint'));
  }

  createCase(requestBody: NewComplaintCase): Reply {
    return changes(['requests'], this.post('Complaint/CreateCase', requestBody));
  }

  // Older ticketing

  getSubApplications(containerIds?: string[]): Reply {
    return this.get('complaint/get-sub-applications', containerIds);
  }

  getApplicationServices(subApplicationId: Id, containerIds?: string[]): Reply {
    return this.get(`complaint/get-application-services?${queryText({ subApplicationId })}`, containerIds);
  }

  getTicketSubServices(serviceId: Id, containerIds?: string[]): Reply {
    return this.get(`complaint/get-sub-services-by-service-id?${queryText({ serviceId })}`, containerIds);
  }

  searchHistoriesComplaints(body: SearchCriteria<ComplaintFilter>, containerIds?: string[]): Reply {
    return this.post('complaint/search-histories-complaints', body, containerIds);
  }

  getAttchmentById(attachmentId: Id, containerIds?: string[]): Reply {
    return this.get(`complaint/get-attachment-by-attachment-id?${queryText({ attachmentId })}`, containerIds);
  }

  updateComplaintRequest(request: UpdateComplaintRequestDto, containerIds?: string[]): Reply {
    return this.post('complaint/update-complaint', request, containerIds);
  }
}

function segments(...values: (Id | boolean)[]): string {
  return values.map(value => encodeURIComponent(value)).join('/');
}
