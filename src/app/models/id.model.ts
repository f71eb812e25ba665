/** The back end gives ids as numbers or as texts, and routes turn them into texts. */
export type Id = number | string;
