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

/** A file within a request's body. */
export interface SentFile {
  name: string;
  /** The first part of the MIME type. */
  type: string;
  /** The second part of the MIME type. */
  extension: string;
  /** The whole file as a data URL. */
  file: string;
}

/** What the uploader reports for each pick. */
export type ReturnedFile =
  { status: 'success'; data: FormData; attachment: PickedAttachment } | { status: 'fail'; err: unknown };
