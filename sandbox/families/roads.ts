/*
 * Answers requests about the toll gates and takes two kinds of report from the road. The gate
 * routes start from the shared gate list, and the count route matches it against the passages of
 * the account. The report routes check the body by schema and hand it to the world unchanged.
 */
import { Lookups } from '@app/enum/lookups.enum';
import type { GateWithTransaction } from '@app/models/gate.model';
import { z } from 'zod';
import type { Family } from '../api';
import { gates } from '../gates';
import { tables, type Table } from '../lookups';
import { filterOnly, within } from '../paging';

/**
 * Without options this takes UTC times ending in Z, so a bare date or an offset such as +04:00
 * fails.
 */
const isoTime = z.iso.datetime();
const codeOf = (table: Table) => z.enum(tables[table].map(({ code }) => code));

/** The toll gates, and what customers report from the road. */
export const roads: Family = api => {
  api.get('gates', ({ say }) => gates.map(gate => ({ ...gate, name: say(gate.name) })));

  api.post(
    'gates-with-transactions-count',
    filterOnly.extend({ searchFilters: z.object({ from: isoTime, to: isoTime }) }),
    ({ account, body: { searchFilters } }) =>
      gates.map(({ code, name, latitude, longitude }): GateWithTransaction => {
        // Starting from the gates keeps a gate without passages in the reply, with zeros.
        const passages = account.passages.filter(
          ({ gateCode, transactionDate }) =>
            gateCode === code && within(transactionDate, searchFilters.from, searchFilters.to),
        );
        // With 5 passages of which 3 are paid, the counts are 3 paid, 2 unpaid and 5 in total.
        const totalPaidTransactions = passages.filter(({ isPaid }) => isPaid).length;
        return {
          latitude,
          longitude,
          nameArabic: name.ar,
          nameEnglish: name.en,
          totalPaidTransactions,
          totalUnPaidTransactions: passages.length - totalPaidTransactions,
          totalTransactions: passages.length,
        };
      }),
  );

  // Coordinates come as decimal text: "25.2" passes, ".5" doesn't.
  api.post(
    'add-road-service-request',
    z.object({
      issueDescription: z.string().max(500),
      latitude: z.string().regex(/^-?\d+(\.\d+)?$/),
      longitude: z.string().regex(/^-?\d+(\.\d+)?$/),
      name: z.string().min(1),
      mobileNumber: z.string().regex(/^0?5[0-24-68]\d{7}$/),
      location: z.string().min(1),
      reportType: codeOf(Lookups.ROAD_SERVICE_REPORT_TYPE),
    }),
    ({ world, account, body }) => world.report('road service', body, account),
  );

  api.post(
    'add-vehicle-obstruction-report',
    z.object({
      obstructionType: codeOf(Lookups.VEHICLE_OBSTRUCTION_TYPE),
      plateColor: z.string().min(1),
      plateNumber: z.string().regex(/^\d{1,8}$/),
      plateSource: codeOf(Lookups.VehiclePlateSource),
      plateType: codeOf(Lookups.VehiclePlateKind),
    }),
    ({ world, account, body }) => world.report('vehicle obstruction', body, account),
  );
};
