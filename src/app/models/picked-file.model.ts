export type MediaType = 'image' | 'video' | 'file';

export interface PickedAttachment {
  name: string;
  type: 'image' | 'document';
  /** The content as a data address. */
  file: string;
  mimeType: string;
  blob: Blob;
  /** One part, "file", with the content. */
  data: FormData;
}

/** What the uploader reports for each pick. */
export type ReturnedFile =
  { status: 'success'; data: FormData; attachment: PickedAttachment } | { status: 'fail'; err: unknown };
