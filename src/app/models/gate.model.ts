/** Nothing of it is read. */
export type Gate = Record<string, unknown>;

/** The time of the passages to count, as ISO texts in UTC. */
export interface GateFilter {
  from: string;
  to: string;
}

export interface GateWithTransaction {
  latitude: number;
  longitude: number;
  nameArabic: string;
  nameEnglish: string;
  totalPaidTransactions: number;
  totalUnPaidTransactions: number;
  totalTransactions: number;
}

export interface LocationMap {
  lat: number;
  long: number;
  title: string;
}
