export interface LogDetails {
  error: string | null;
  url: string | null;
  headers: string | null;
  /** Absent where the request carries secrets. */
  body?: string | null;
  params?: string | null;
  environment: string | null;
  storeVersion: string | null;
}

export interface Log {
  details: LogDetails;
  message: string | null;
  tags: [string, string | null, string];
}
