export interface ReplyError {
  code?: string;
  message?: string;
}

/** The shape of every back-end reply but the token endpoint's. */
export interface ReplyEnvelope<T = unknown> {
  isSuccess: boolean;
  data: T;
  errors?: ReplyError[] | null;
}

export interface Paged<T> {
  items: T[];
  totalCount: number;
}
